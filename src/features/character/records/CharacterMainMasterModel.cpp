#include "features/character/records/CharacterMainMasterModel.h"

namespace CoreManager::Character {

RECORD(CharacterMainMasterModel, FIELD("character_id", CharacterId),
       FIELD("character_assetname", CharacterAssetname),
       FIELDS_0_TO_4("character_resources_", CharacterResources), FIELD("character_base_id", CharacterBaseId),
       FIELD("character_name", CharacterName), FIELD("nickname", Nickname), FIELD("rarity", Rarity),
       FIELD("attribute", Attribute), FIELD("battle_unit_type", BattleUnitType),
       FIELD("battle_field_type", BattleFieldType), FIELD("exp_type_group_id", ExpTypeGroupId),
       FIELD("min_hp", MinHp), FIELD("add_hp", AddHp), FIELD("min_atk", MinAtk), FIELD("add_atk", AddAtk),
       FIELD("min_def", MinDef), FIELD("add_def", AddDef), FIELD("min_spd", MinSpd), FIELD("add_spd", AddSpd),
       FIELD("awakening_group_id", AwakeningGroupId), FIELD("awakening_limit_type", AwakeningLimitType),
       FIELD("skill_id", SkillId), FIELD("special_skill_id", SpecialSkillId),
       FIELD("exceed_limit_type", ExceedLimitType), FIELD("ex_skill_group_id", ExSkillGroupId),
       FIELD("awakening_skill_group_id", AwakeningSkillGroupId),
       FIELD("equipment_master_exp_group_id", EquipmentMasterExpGroupId),
       FIELD("proposal_facility_id", ProposalFacilityId), FIELD("proposal_recipe_id", ProposalRecipeId),
       FIELD("introduction", Introduction), FIELD("character_text", CharacterText),
       FIELDS_1_TO_3("special_trigger_id", SpecialTriggerId), FIELDS_1_TO_3("atk_group_id", AtkGroupId),
       FIELD("unit_skeleton", UnitSkeleton), FIELD("skin", Skin));

} // namespace CoreManager::Character
