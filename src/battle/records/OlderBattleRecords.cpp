#include "battle/records/OlderBattleRecords.h"

namespace Gui::Battle {

RECORD(BattleConfigModel, FIELD("attack_value", attack_value), FIELD("defence_value", defence_value),
       FIELD("attack_critical", attack_critical), FIELD("critical_atk_value", critical_atk_value),
       FIELD("critical_def_value", critical_def_value), FIELD("defence_critical", defence_critical),
       FIELD("critical_def_x", critical_def_x), FIELD("augmenting_value", augmenting_value),
       FIELD("attack_power_value", attack_power_value), FIELD("power_max_value", power_max_value),
       FIELD("power_min_value", power_min_value), FIELD("damage_aver_value", damage_aver_value),
       FIELD("enemy_attack_type", enemy_attack_type), FIELD("enemy_attack_com_value", enemy_attack_com_value),
       FIELD("enemy_attack_attr_value", enemy_attack_attr_value),
       FIELD("army_attack_affect_value", army_attack_affect_value),
       FIELD("army_defence_affect_value", army_defence_affect_value),
       FIELD("enemy_attack_affect_value", enemy_attack_affect_value),
       FIELD("enemy_defence_affect_value", enemy_defence_affect_value),
       FIELD("boss_poison_damage_per", boss_poison_damage_per),
       FIELD("boss_health_return_per", boss_health_return_per),
       FIELD("speed_sort_change_value", speed_sort_change_value), FIELD("miss_speed_value", miss_speed_value),
       FIELD("miss_army_attack", miss_army_attack), FIELD("miss_enemy_attack", miss_enemy_attack),
       FIELD("miss_skill_max", miss_skill_max), FIELD("miss_attack_max", miss_attack_max),
       FIELD("raid_boss_skill_down_value", raid_boss_skill_down_value),
       FIELD("raid_boss_support_skill_value", raid_boss_support_skill_value),
       FIELD("raid_boss_chara_select_value", raid_boss_chara_select_value));

RECORD(AllBattleConfigModel, FIELD("battleConfig", battleConfig));

RECORD(CharacterEffectModel, FIELD("character_effect_id", character_effect_id),
       FIELD("effect_data", effect_data), FIELD("effect_anime", effect_anime));

RECORD(ExskillAbilityModel, FIELD("exskill_ability_id", exskill_ability_id),
       FIELD("exskill_target_cond_1", exskill_target_cond_1),
       FIELD("exskill_target_cond_2", exskill_target_cond_2),
       FIELD("exskill_target_cond_3", exskill_target_cond_3),
       FIELD("exskill_target_cond_4", exskill_target_cond_4),
       FIELD("exskill_target_choice_1", exskill_target_choice_1),
       FIELD("exskill_target_choice_2", exskill_target_choice_2),
       FIELD("exskill_contents_id", exskill_contents_id), FIELD("exskill_scale_min", exskill_scale_min),
       FIELD("exskill_scale_max", exskill_scale_max), FIELD("exskill_hit_min", exskill_hit_min),
       FIELD("exskill_hit_max", exskill_hit_max), FIELD("turn_scale_min", turn_scale_min),
       FIELD("turn_scale_max", turn_scale_max));

RECORD(ExskillConditionModel, FIELD("exskill_contents_id", exskill_contents_id),
       FIELD("contents_kind", contents_kind), FIELD("contents_type", contents_type),
       FIELD("contents_recovery", contents_recovery), FIELD("contents_value", contents_value),
       FIELD("contents_status", contents_status), FIELD("contents_buff", contents_buff));

RECORD(ExSkillMainModel, FIELD("exskill_id", exskill_id), FIELD("exskill_base_id", exskill_base_id),
       FIELD("exskill_name", exskill_name), FIELD("exskill_text", exskill_text),
       FIELD("exskill_abi_1", exskill_abi_1), FIELD("exskill_abi_2", exskill_abi_2),
       FIELD("exskill_abi_3", exskill_abi_3), FIELD("exskill_abi_4", exskill_abi_4),
       FIELD("exskill_abi_5", exskill_abi_5), FIELD("exskill_abi_6", exskill_abi_6),
       FIELD("exskill_abi_7", exskill_abi_7), FIELD("exskill_abi_8", exskill_abi_8),
       FIELD("exskill_abi_9", exskill_abi_9));

RECORD(SkillExpTypeModel, FIELD("skill_exp_type_id", skill_exp_type_id),
       FIELD("skill_exp_type_group_id", skill_exp_type_group_id), FIELD("skill_lv", skill_lv),
       FIELD("next_level_exp", next_level_exp), FIELD("total_exp", total_exp));

RECORD(SkillLvUpGoldModel, FIELD("skill_lv", skill_lv), FIELD("need_gold", need_gold));

RECORD(SkillMainModel, FIELD("skill_id", skill_id), FIELD("skill_base_id", skill_base_id),
       FIELD("skill_name", skill_name), FIELD("skill_text", skill_text), FIELD("skill_type", skill_type),
       FIELD("skill_turn", skill_turn), FIELD("skill_abi_1", skill_abi_1), FIELD("skill_abi_2", skill_abi_2),
       FIELD("skill_abi_3", skill_abi_3), FIELD("skill_abi_4", skill_abi_4), FIELD("skill_lv", skill_lv),
       FIELD("exp_type", exp_type));

} // namespace Gui::Battle
