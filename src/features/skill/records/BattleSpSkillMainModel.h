#pragma once

#include "engine/Ptr.h"

#include <cstdint>
#include <vector>

namespace CoreManager::Skill {

struct CharacterSpSkillAbilityMasterModel;
struct CharacterSpSkillMainMasterModel;

// A special skill of a unit in battle.
struct BattleSpSkillMainModel {
    Engine::Ptr<const CharacterSpSkillMainMasterModel> SpSkillMainMaster;
    std::vector<Engine::Ptr<const CharacterSpSkillAbilityMasterModel>> SpSkillAbilityMasters;
    int32_t SpCurrentCount{}; // how often it was queued in this wave
    float SpSkillLoopTime{};  // seconds between two uses
    int32_t SpSkillLevel{};
};

} // namespace CoreManager::Skill
