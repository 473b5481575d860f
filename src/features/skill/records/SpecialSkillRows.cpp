#include "features/skill/records/SpecialSkillRows.h"

namespace CoreManager::Skill {

RECORD(CharacterSpSkillMainMasterModel, FIELD("special_skill_id", SpecialSkillId),
       FIELD("special_skill_name", SpecialSkillName),
       FIELDS_1_TO_9("special_skill_ability_", SpecialSkillAbility),
       FIELD("special_skill_lv", SpecialSkillLv),
       FIELD("special_skill_exp_type_group_id", SpecialSkillExpTypeGroupId),
       FIELD("special_skill_time", SpecialSkillTime), FIELD("special_skill_max", SpecialSkillMax),
       FIELD("special_skill_type", SpecialSkillType));

RECORD(CharacterSpSkillAbilityMasterModel, FIELD("special_skill_ability_id", Id),
       FIELD("special_skill_ability_text", Text), FIELD("special_skill_target_condition_1", TargetCondition1),
       FIELD("special_skill_target_condition_2", TargetCondition2),
       FIELD("special_skill_target_condition_3", TargetCondition3),
       FIELD("special_skill_target_condition_4", TargetCondition4),
       FIELD("special_skill_target_choice_1", TargetChoice1),
       FIELD("special_skill_target_choice_2", TargetChoice2), FIELD("contents_kind", ContentsKind),
       FIELD("contents_type", ContentsType), FIELD("contents_recovery", ContentsRecovery),
       FIELD("contents_value", ContentsValue), FIELD("contents_status", ContentsStatus),
       FIELD("contents_buff", ContentsBuff), FIELD("special_skill_scale_min", SkillScaleMin),
       FIELD("special_skill_scale_max", SkillScaleMax), FIELD("special_skill_hit_min", SkillHitMin),
       FIELD("special_skill_hit_max", SkillHitMax), FIELD("turn_scale_min", TurnScaleMin),
       FIELD("turn_scale_max", TurnScaleMax));

RECORD(CharacterSpSkillExpTypeGroupMasterModel,
       FIELD("special_skill_exp_type_group_id", SpecialSkillExpTypeGroupId),
       FIELD("special_skill_exp_type_id", SpecialSkillExpTypeId), FIELD("special_skill_lv", SpecialSkillLv),
       FIELD("next_level_exp", NextLevelExp), FIELD("total_exp", TotalExp));

RECORD(CharacterSpSkillExpBaseValueMasterModel, FIELD("rarity", Rarity), FIELD("base_value", BaseValue));

RECORD(CharacterSpSkillBaseValueMasterModel, FIELD("rarity", Rarity), FIELD("item_id", ItemId),
       FIELD("item_kind", ItemKind), FIELD("count", Count), FIELD("remove_reward_count", RemoveRewardCount));

} // namespace CoreManager::Skill
