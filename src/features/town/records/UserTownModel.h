#pragma once

#include "engine/data/Field.h"

namespace CoreManager::Town {

struct TownMainMasterModel;
struct TownPopulationMasterModel;

struct UserTownModel {
    int32_t Population{};
    int32_t PopulationLevel{};
    int32_t TownLevel{};
    std::string LastModifyDate;
    Engine::Ptr<const TownMainMasterModel> TownMainMaster;
    Engine::Ptr<const TownPopulationMasterModel> TownPopulationMaster;

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Town
