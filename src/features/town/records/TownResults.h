#pragma once

#include "engine/Ptr.h"
#include "features/town/records/UserTownUnitModel.h"

#include <vector>

namespace CoreManager::Town {

// What a collection has brought. Its facilities are records of their own, beside those of the player.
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
    int32_t AddGold = 0; // that the player has now got
};

struct TownProposalResultModel {
    TownUnitActionType ActionType = TownUnitActionType::NONE;
    int32_t AddTownLevel = 0;
};

} // namespace CoreManager::Town
