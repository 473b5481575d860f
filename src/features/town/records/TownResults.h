#pragma once

#include "engine/Ptr.h"
#include "features/town/records/UserTownUnitModel.h"

#include <vector>

namespace CoreManager::Town {

// The result of a collection. Its facilities are separate records, not those in the player's data.
struct TownCollectResultModel {
    int32_t AddTownLevel = 0;
    int32_t AddPopulation = 0;
    int32_t AddPopulationLevel = 0;
    std::vector<Engine::Ptr<UserFacilityModel>> AddFacilities, UpdateFacilities;
};

struct TownCollectGoldResultModel {
    int32_t CollectFacilityGold = 0;
    int32_t CollectUserLevelBonusGold = 0;
    int32_t CollectPopulationLevelBonusGold = 0;
    int32_t AddGold = 0; // the total that the player receives
};

struct TownProposalResultModel {
    TownUnitActionType ActionType = TownUnitActionType::NONE;
    int32_t AddTownLevel = 0;
};

} // namespace CoreManager::Town
