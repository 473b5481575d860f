#include "features/skill/records/AwakeningSkillRows.h"

namespace CoreManager::Skill {

RECORD(CharacterAwakeningSkillMainMasterModel, FIELD("awakening_skill_group_id", AwakeningSkillGroupId),
       FIELD("awakening_skill_id", AwakeningSkillId), FIELD("awakening_skill_name", AwakeningSkillName),
       FIELDS_1_TO_9("awakening_skill_ability_", AwakeningSkillAbility),
       FIELD("awakening_skill_lv", AwakeningSkillLv));

RECORD(CharacterAwakeningSkillAbilityMasterModel, FIELD("awakening_skill_ability_id", Id),
       FIELD("awakening_skill_ability_text", Text),
       FIELD("awakening_skill_target_condition_1", TargetCondition1),
       FIELD("awakening_skill_target_condition_2", TargetCondition2),
       FIELD("awakening_skill_target_condition_3", TargetCondition3),
       FIELD("awakening_skill_target_condition_4", TargetCondition4),
       FIELD("awakening_skill_target_choice_1", TargetChoice1),
       FIELD("awakening_skill_target_choice_2", TargetChoice2), FIELD("contents_kind", ContentsKind),
       FIELD("contents_type", ContentsType), FIELD("contents_recovery", ContentsRecovery),
       FIELD("contents_value", ContentsValue), FIELD("contents_status", ContentsStatus),
       FIELD("contents_buff", ContentsBuff), FIELD("awakening_skill_scale", SkillScale),
       FIELD("awakening_skill_hit", SkillHit));

} // namespace CoreManager::Skill
