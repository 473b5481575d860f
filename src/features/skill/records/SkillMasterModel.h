#pragma once

#include "engine/data/Field.h"
#include "features/skill/records/AwakeningSkillRows.h"
#include "features/skill/records/ExSkillRows.h"
#include "features/skill/records/NormalSkillRows.h"
#include "features/skill/records/SpecialSkillRows.h"

namespace CoreManager::Skill {

// All skills of characters. The order of the rows matters: lookups return the first match, and the abilities
// of a skill are listed in table order.
struct SkillMasterModel {
    std::vector<CharacterSkillMainMasterModel> CharacterSkillMainMasters;
    std::vector<CharacterSkillAbilityMasterModel> CharacterSkillAbilityMasters;
    std::vector<CharacterSpSkillMainMasterModel> CharacterSpSkillMainMasters;
    std::vector<CharacterSpSkillAbilityMasterModel> CharacterSpSkillAbilityMasters;
    std::vector<CharacterSpSkillExpBaseValueMasterModel> CharacterSpSkillExpBaseValueMasters;
    std::vector<CharacterSpSkillExpTypeGroupMasterModel> CharacterSpSkillExpTypeGroupMasters;
    std::vector<CharacterSpSkillBaseValueMasterModel> CharacterSpSkillBaseValueMasters;
    std::vector<CharacterExSkillMainMasterModel> CharacterExSkillMainMasters;
    std::vector<CharacterExSkillAbilityMasterModel> CharacterExSkillAbilityMasters;
    std::vector<CharacterAwakeningSkillMainMasterModel> CharacterAwakeningSkillMainMasters;
    std::vector<CharacterAwakeningSkillAbilityMasterModel> CharacterAwakeningSkillAbilityMasters;

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Skill
