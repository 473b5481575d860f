#pragma once

#include "engine/data/Field.h"

namespace CoreManager::Tips {

struct TipsMainMasterModel {
    int32_t TipsId{}; // a TipsType
    std::string Tips; // names of pictures, separated by commas
    std::string FromDate;
    std::string ToDate;

    static const Engine::RecordType Type;
};

struct TipsMasterModel {
    std::vector<TipsMainMasterModel> TipsMainMasters;

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Tips
