#pragma once

#include "engine/data/Field.h"

#include <vector>

namespace CoreManager::Chat {

struct ChatSettingModel {
    int32_t channel = 1; // 1 to 3
    bool isConnect = true;

    static const Engine::RecordType Type;
};

// A player whose messages are hidden.
struct ChatIgnoreModel {
    std::string userCd;
    std::string userName;
    int32_t iconId{};

    static const Engine::RecordType Type;
};

// The ignore list as it is saved.
struct ChatIgnoreListModel {
    std::vector<Engine::Ptr<ChatIgnoreModel>> target;

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Chat
