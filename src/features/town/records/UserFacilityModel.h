#pragma once

#include "engine/data/Field.h"
#include "records/FacilityEffectType.h"

namespace CoreManager::Town {

struct FacilityLevelConstantMasterModel;
struct FacilityLevelProduceMasterModel;
struct FacilityLevelStatusMasterModel;
struct FacilityMasterModel;

// One effect of a building.
struct LevelStatusModel {
    Core::FacilityEffectType effectType{};
    int32_t minValue{}; // at level 1
    int32_t maxValue{}; // at the top level
    int32_t currentLevelEffect{};
    std::string effectName;
};

// A building in a player's town.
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

    // Gold per hour at the current level, and the most that can accumulate; 0 for a building that makes none.
    int32_t CurrentProduceAmount() const;
    int32_t CurrentProduceStock() const;
    void OutputProduceInfo() const; // logs both, for a building that makes gold. Has no caller yet.

    // The effects' values at the current level, capped at the top level; empty if the building makes gold.
    std::vector<int32_t> CurrentStatusValues() const;
    // The effects with their types, ranges and names. Here the level isn't capped.
    std::vector<LevelStatusModel> GetLevelStatusInfos() const { return StatusInfosAt(Level); }

    static const Engine::RecordType Type;

private:
    bool MakesGold() const;
    int32_t InterpolateByLevel(int32_t least, int32_t most) const;
    std::vector<LevelStatusModel> StatusInfosAt(int32_t level) const;
};

} // namespace CoreManager::Town
