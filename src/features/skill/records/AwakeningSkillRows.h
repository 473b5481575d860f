#pragma once

#include "engine/data/Field.h"
#include "features/skill/records/SkillAbilityModel.h"

namespace CoreManager::Skill {

// A level of an awakening skill, which acts after the EX skill.
struct CharacterAwakeningSkillMainMasterModel {
    int32_t AwakeningSkillGroupId{}; // the skill
    int32_t AwakeningSkillId{};
    std::string AwakeningSkillName;
    std::array<int32_t, 9> AwakeningSkillAbility{}; // ids of its abilities; 0 for an empty slot
    int32_t AwakeningSkillLv{};

    static const Engine::RecordType Type;
};

struct CharacterAwakeningSkillAbilityMasterModel : ISkillAbilityModel {
    static const Engine::RecordType Type;
};

} // namespace CoreManager::Skill
