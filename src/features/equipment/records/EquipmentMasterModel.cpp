#include "features/equipment/records/EquipmentMasterModel.h"

namespace CoreManager::Equipment {

RECORD(EquipmentMainMasterModel, FIELD("equipment_id", EquipmentId), FIELD("equipment_name", EquipmentName),
       FIELD("equipment_rarity", EquipmentRarity), FIELD("battle_unit_type", BattleUnitType),
       FIELD("enhance_limit", EnhanceLimit), FIELD("equipment_min_hp", MinHp),
       FIELD("equipment_add_hp", AddHp), FIELD("equipment_min_atk", MinAtk),
       FIELD("equipment_add_atk", AddAtk), FIELD("equipment_min_def", MinDef),
       FIELD("equipment_add_def", AddDef), FIELD("equipment_min_spd", MinSpd),
       FIELD("equipment_add_spd", AddSpd), FIELD("equipment_min_move", MinMove),
       FIELD("equipment_add_move", AddMove), FIELD("equipment_min_crt", MinCritical),
       FIELD("equipment_add_crt", AddCritical), FIELD("equipment_min_avoid", MinAvoid),
       FIELD("equipment_add_avoid", AddAvoid), FIELD("equipment_min_hit", MinHit),
       FIELD("equipment_add_hit", AddHit), FIELD("equipment_skill_type", EquipmentSkillType),
       FIELD("equipment_skill", EquipmentSkill), FIELD("equipment_text", EquipmentText),
       FIELD("link_skill_character_id", LinkSkillCharacterId), FIELD("link_skill_id", LinkSkillId));

double EquipmentMainMasterModel::GetArtEffect(Core::SpecialEffectType effectType) const {
    using enum Core::SpecialEffectType;
    if (EquipmentSkillType != effectType) return 0;
    const bool isWhole =
        effectType == Hp || effectType == Attack || effectType == Defense || effectType == MoveSpeed;
    return isWhole ? EquipmentSkill : EquipmentSkill / 10.0; // the others are in tenths
}

RECORD(EquipmentBaseValueMasterModel, FIELD("equipment_rarity", EquipmentRarity),
       FIELD("enhance_base_gold", EnhanceBaseGold), FIELD("enhance_increase_gold", EnhanceIncreaseGold),
       FIELD("sell_base_gold", SellBaseGold), FIELD("sell_increase_gold", SellIncreaseGold));

RECORD(EquipmentLinkSkillMainMasterModel, FIELD("linkskill_group_id", LinkskillGroupId),
       FIELD("linkskill_id", LinkskillId), FIELD("linkskill_name", LinkskillName),
       FIELD("linkskill_tlinkt", LinkskillTlinkt), FIELDS_1_TO_9("linkskill_ability_", LinkskillAbility));

RECORD(EquipmentLinkSkillAbilityMasterModel, FIELD("linkskill_ability_id", LinkSkillAbilityId),
       FIELDS_1_TO_4("linkskill_target_cond_", LinkSkillTargetCond),
       FIELDS_1_TO_2("linkskill_target_choice_", LinkSkillTargetChoice), FIELD("contents_kind", ContentsKind),
       FIELD("contents_type", ContentsType), FIELD("contents_recovery", ContentsRecovery),
       FIELD("contents_value", ContentsValue), FIELD("contents_status", ContentsStatus),
       FIELD("contents_buff", ContentsBuff), FIELD("linkskill_scale", LinkSkillScale),
       FIELD("linkskill_hit", LinkSkillHit));

RECORD(EquipmentRecipeMasterModel, FIELD("recipe_id", RecipeId), FIELD("equipment_id", EquipmentId),
       FIELD_AT("resource_item_id_1", ResourceItemId, 0),
       FIELD_AT("resource_item_value_1", ResourceItemValue, 0),
       FIELD_AT("resource_item_id_2", ResourceItemId, 1),
       FIELD_AT("resource_item_value_2", ResourceItemValue, 1),
       FIELD_AT("resource_item_id_3", ResourceItemId, 2),
       FIELD_AT("resource_item_value_3", ResourceItemValue, 2),
       FIELD_AT("resource_item_id_4", ResourceItemId, 3),
       FIELD_AT("resource_item_value_4", ResourceItemValue, 3), FIELD("make_seconds", MakeSeconds),
       FIELD("make_cost", MakeCost), FIELD("release_flag", ReleaseFlag),
       FIELD("make_allow_date", MakeAllowDate), FIELD("make_deny_date", MakeDenyDate),
       FIELD("release_text", ReleaseText));

RECORD(EquipmentMasterModel, FIELD("EquipmentMain", EquipmentMainMasters),
       FIELD("EquipmentBaseValue", EquipmentBaseValueMasters),
       FIELD("EquipmentLinkSkillMain", EquipmentLinkSkillMainMasters),
       FIELD("EquipmentLinkSkillAbility", EquipmentLinkSkillAbilityMasters),
       FIELD("EquipmentRecipe", EquipmentRecipeMasters));

} // namespace CoreManager::Equipment
