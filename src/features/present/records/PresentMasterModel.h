#pragma once

#include "engine/data/Field.h"

namespace CoreManager::Present {

// Why a present was given; "{0}", "{1}" stand for its parameters.
struct ReasonMasterModel {
    int32_t ReasonCd{};
    std::string Reason;

    static const Engine::RecordType Type;
};

struct PresentMasterModel {
    std::vector<ReasonMasterModel> ReasonMasters;

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Present
