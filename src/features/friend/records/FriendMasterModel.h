#pragma once

#include "engine/data/Field.h"

namespace CoreManager::Friend {

// Practice battles against friends.
struct FriendBattleMasterModel {
    int32_t BattleTime{}; // seconds
    int32_t BattleBg{};

    static const Engine::RecordType Type;
};

struct FriendMasterModel {
    std::vector<FriendBattleMasterModel> FriendBattleMasters;

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Friend
