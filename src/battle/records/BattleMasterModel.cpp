#include "battle/records/BattleMasterModel.h"

namespace CoreManager::Battle {

RECORD(BattleConfigMasterModel, FIELD("battleconfig_id", BattleConfigId),
       FIELD("battleconfig_type", BattleConfigType), FIELD("attack_factor", AttackFactor),
       FIELD("defence_factor", DefenceFactor), FIELD("critical_rate", CriticalRate),
       FIELD("critical_attack_damage_magnification", CriticalAttackDamageMagnification),
       FIELD("strong_attack_rate", StrongAttackRate),
       FIELD("strong_attack_damage_magnification", StrongAttackDamageMagnification),
       FIELD("special_skill_up_value", SpecialSkillUpValue),
       FIELD("skill_attack_gauge_up_factor", SkillAttackGaugeUpFactor),
       FIELD("skill_defence_gauge_up_factor", SkillDefenceGaugeUpFactor),
       FIELD("skill_gauge_up_value", SkillGaugeUpValue),
       FIELD("skill_gauge_up_condition1_rate", SkillGaugeUpCondition1Rate),
       FIELD("skill_gauge_up_condition2_rate", SkillGaugeUpCondition2Rate),
       FIELD("skill_gauge_up_condition3_rate", SkillGaugeUpCondition3Rate),
       FIELD("skill_gauge_up_condition4_rate", SkillGaugeUpCondition4Rate),
       FIELD("attack_avoidance_rate", AttackAvoidanceRate), FIELDS_1_TO_5("combo_bonus_rate", ComboBonusRate),
       FIELD("enemy_attack_factor", EnemyAttackFactor), FIELD("enemy_defence_factor", EnemyDefenceFactor),
       FIELD("enemy_attack_type", EnemyAttackType),
       FIELD("attack_damage_disperson_rate", AttackDamageDispersonRate),
       FIELD("boss_attack_attr_rate", BossAttackAttrRate),
       FIELD("boss_poison_damage_rate", BossPoisonDamageRate),
       FIELD("boss_health_return_rate", BossHealthReturnRate), FIELD("total_damage_rate", TotalDamageRate),
       FIELD("total_hp_rate", TotalHpRate), FIELD("attribute_group_id", AttributeGroupId),
       FIELD("battle_unit_type_group_id", BattleUnitTypeGroupId),
       FIELD("battle_field_type_group_id", BattleFieldTypeGroupId),
       FIELD("total_damage_maximum", TotalDamageMaximum));

RECORD(BattleMasterModel, FIELD("BattleConfig", BattleConfigMasters));

} // namespace CoreManager::Battle
