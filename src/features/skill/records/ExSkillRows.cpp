#include "features/skill/records/ExSkillRows.h"

namespace CoreManager::Skill {

RECORD(CharacterExSkillMainMasterModel, FIELD("ex_skill_group_id", ExSkillGroupId),
       FIELD("ex_skill_id", ExSkillId), FIELD("ex_skill_name", ExSkillName),
       FIELDS_1_TO_9("ex_skill_ability_", ExSkillAbility), FIELD("ex_skill_lv", ExSkillLv));

RECORD(CharacterExSkillAbilityMasterModel, FIELD("ex_skill_ability_id", Id),
       FIELD("ex_skill_ability_text", Text), FIELD("ex_skill_target_condition_1", TargetCondition1),
       FIELD("ex_skill_target_condition_2", TargetCondition2),
       FIELD("ex_skill_target_condition_3", TargetCondition3),
       FIELD("ex_skill_target_condition_4", TargetCondition4),
       FIELD("ex_skill_target_choice_1", TargetChoice1), FIELD("ex_skill_target_choice_2", TargetChoice2),
       FIELD("contents_kind", ContentsKind), FIELD("contents_type", ContentsType),
       FIELD("contents_recovery", ContentsRecovery), FIELD("contents_value", ContentsValue),
       FIELD("contents_status", ContentsStatus), FIELD("contents_buff", ContentsBuff),
       FIELD("ex_skill_scale", SkillScale), FIELD("ex_skill_hit", SkillHit));

} // namespace CoreManager::Skill
