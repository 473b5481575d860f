#pragma once

#include "engine/data/Field.h"

namespace CoreManager::NgWord {

// A word that players may not use.
struct NgWordMainMasterModel {
    int32_t NgWordId{};
    std::string NgWordText;

    static const Engine::RecordType Type;
};

struct NgWordMasterModel {
    std::vector<NgWordMainMasterModel> NgWordMainMasters;

    static const Engine::RecordType Type;
};

} // namespace CoreManager::NgWord
