#include "features/character/records/CharacterValueRows.h"

namespace CoreManager::Character {

RECORD(CharacterBaseValueMasterModel, FIELD("rarity", Rarity), FIELD("gold_base_value", GoldBaseValue));

RECORD(CharacterProposalMasterModel, FIELD("rarity", Rarity), FIELD("require_loyalty_exp", RequireLoyalty),
       FIELD("require_exceed_limit_count", RequireExceedLimitCount), FIELD("proposal_type", ProposalType));

RECORD(CharacterConvertMaterialMasterModel, FIELD("convert_material_group_id", ConvertMaterialGroupId),
       FIELD("rarity", Rarity), FIELD("item_kind", ItemKind), FIELD("item_id", ItemId),
       FIELD("amount", Amount));

} // namespace CoreManager::Character
