#pragma once

#include "engine/data/Field.h"
#include "features/skill/records/SkillAbilityModel.h"

namespace CoreManager::Skill {

// A level of an EX skill. Limit breaks unlock these skills, which act automatically as a battle or a new
// round begins.
struct CharacterExSkillMainMasterModel {
    int32_t ExSkillGroupId{}; // the skill
    int32_t ExSkillId{};
    std::string ExSkillName;
    std::array<int32_t, 9> ExSkillAbility{}; // ids of its abilities; 0 for an empty slot
    int32_t ExSkillLv{};                     // 1 to 4

    static const Engine::RecordType Type;
};

struct CharacterExSkillAbilityMasterModel : ISkillAbilityModel {
    static const Engine::RecordType Type;
};

} // namespace CoreManager::Skill
