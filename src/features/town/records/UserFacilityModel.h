#pragma once

#include "engine/data/Field.h"

namespace CoreManager::Town {

struct FacilityLevelConstantMasterModel;
struct FacilityLevelProduceMasterModel;
struct FacilityLevelStatusMasterModel;
struct FacilityMasterModel;

// A building of the player's town.
struct UserFacilityModel {
    std::string ObjectCd;
    int32_t X{}; // its cell
    int32_t Y{};
    int32_t FacilityId{};
    int32_t Level{};
    int32_t Exp{};
    std::string LastReceiveDate;
    Engine::Ptr<const FacilityMasterModel> MainMaster;
    Engine::Ptr<const FacilityLevelStatusMasterModel> LevelStatusMaster;
    Engine::Ptr<const FacilityLevelProduceMasterModel> LevelProduceMaster;
    std::vector<Engine::Ptr<const FacilityLevelConstantMasterModel>> LevelStatusConstantMasters;

    // Gold an hour at its level; 0 for a building that makes none.
    int32_t CurrentProduceAmount() const;

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Town
