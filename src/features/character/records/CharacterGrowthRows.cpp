#include "features/character/records/CharacterGrowthRows.h"

namespace CoreManager::Character {

RECORD(CharacterExpTypeGroupMasterModel, FIELD("exp_type_group_id", ExpTypeGroupId), FIELD("level", Level),
       FIELD("next_level_exp", NextLevelExp), FIELD("total_exp", TotalExp), FIELD("need_gold", NeedGold));

RECORD(CharacterAwakeningLimitTypeMasterModel, FIELD("awakening_limit_type", AwakeningLimitType),
       FIELD("awakening_limit_count", AwakeningLimitCount), FIELDS_0_TO_8("max_level_", MaxLevel),
       FIELDS_0_TO_8("awakening_skill_level_", AwakeningSkillLevel), FIELDS_0_TO_8("hp_bonus_", HpBonus),
       FIELDS_0_TO_8("atk_bonus_", AtkBonus), FIELDS_0_TO_8("def_bonus_", DefBonus),
       FIELDS_0_TO_8("spd_bonus_", SpdBonus), FIELDS_0_TO_8("max_loyalty_", MaxLoyalty));

RECORD(CharacterAwakeningGroupMasterModel, FIELD("awakening_group_id", AwakeningGroupId),
       FIELD("awakening_count", AwakeningCount), FIELDS_1_TO_8("awakening_item", AwakeningItemId),
       FIELDS_1_TO_8("awakening_item_count", AwakeningItemCount), FIELD("awakening_gold", AwakeningGold));

RECORD(CharacterExceedLimitTypeMasterModel, FIELD("exceed_limit_type", ExceedLimitType),
       FIELD("exceed_limit_type_count", ExceedLimitTypeCount), FIELDS_1_TO_4("max_count_", MaxCount));

RECORD(CharacterEquipmentExpGroupMasterModel,
       FIELD("equipment_master_exp_group_id", EquipmentMasterExpGroupId),
       FIELD("master_exp_type_id", MasterExpTypeId), FIELD("total_exp", TotalExp));

} // namespace CoreManager::Character
