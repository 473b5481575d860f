#include "features/skill/records/SkillMasterModel.h"

namespace CoreManager::Skill {

RECORD(SkillMasterModel, FIELD("CharacterSkillMain", CharacterSkillMainMasters),
       FIELD("CharacterSkillAbility", CharacterSkillAbilityMasters),
       FIELD("CharacterSpSkillMain", CharacterSpSkillMainMasters),
       FIELD("CharacterSpSkillAbility", CharacterSpSkillAbilityMasters),
       FIELD("CharacterSpSkillExpBaseValue", CharacterSpSkillExpBaseValueMasters),
       FIELD("CharacterSpSkillExpTypeGroup", CharacterSpSkillExpTypeGroupMasters),
       FIELD("CharacterSpSkillBaseValue", CharacterSpSkillBaseValueMasters),
       FIELD("CharacterExSkillMain", CharacterExSkillMainMasters),
       FIELD("CharacterExSkillAbility", CharacterExSkillAbilityMasters),
       FIELD("CharacterAwakeningSkillMain", CharacterAwakeningSkillMainMasters),
       FIELD("CharacterAwakeningSkillAbility", CharacterAwakeningSkillAbilityMasters));

} // namespace CoreManager::Skill
