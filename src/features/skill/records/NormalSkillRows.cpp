#include "features/skill/records/NormalSkillRows.h"

namespace CoreManager::Skill {

RECORD(CharacterSkillMainMasterModel, FIELD("skill_id", SkillId), FIELD("skill_name", SkillName),
       FIELDS_1_TO_9("skill_ability_", SkillAbility), FIELD("skill_lv", SkillLv),
       FIELD("skill_gauge", SkillGauge));

RECORD(CharacterSkillAbilityMasterModel, FIELD("skill_ability_id", Id), FIELD("skill_ability_text", Text),
       FIELD("skill_target_condition_1", TargetCondition1),
       FIELD("skill_target_condition_2", TargetCondition2),
       FIELD("skill_target_condition_3", TargetCondition3),
       FIELD("skill_target_condition_4", TargetCondition4), FIELD("skill_target_choice_1", TargetChoice1),
       FIELD("skill_target_choice_2", TargetChoice2), FIELD("contents_kind", ContentsKind),
       FIELD("contents_type", ContentsType), FIELD("contents_recovery", ContentsRecovery),
       FIELD("contents_value", ContentsValue), FIELD("contents_status", ContentsStatus),
       FIELD("contents_buff", ContentsBuff), FIELD("skill_scale_min", SkillScaleMin),
       FIELD("skill_scale_max", SkillScaleMax), FIELD("skill_hit_min", SkillHitMin),
       FIELD("skill_hit_max", SkillHitMax), FIELD("turn_scale_min", TurnScaleMin),
       FIELD("turn_scale_max", TurnScaleMax));

} // namespace CoreManager::Skill
