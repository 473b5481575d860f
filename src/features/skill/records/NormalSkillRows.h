#pragma once

#include "engine/data/Field.h"
#include "features/skill/records/SkillAbilityModel.h"

namespace CoreManager::Skill {

// A normal skill, which a unit uses once its gauge is full.
struct CharacterSkillMainMasterModel {
    int32_t SkillId{};
    std::string SkillName;
    std::array<int32_t, 9> SkillAbility{}; // ids of its abilities; 0 for an empty slot
    int32_t SkillLv{};                     // top level
    int32_t SkillGauge{};                  // in thousandths of a gauge point

    static const Engine::RecordType Type;
};

struct CharacterSkillAbilityMasterModel : GrowingSkillAbilityModel {
    static const Engine::RecordType Type;
};

} // namespace CoreManager::Skill
