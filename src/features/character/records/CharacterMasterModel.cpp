#include "features/character/records/CharacterMasterModel.h"

namespace CoreManager::Character {

RECORD(CharacterMasterModel, FIELD("CharacterMain", CharacterMainMasters),
       FIELD("CharacterAwakeningGroup", CharacterAwakeningGroupMasters),
       FIELD("CharacterAwakeningLimitType", CharacterAwakeningLimitTypeMasters),
       FIELD("CharacterExceedLimitType", CharacterExceedLimitTypeMasters),
       FIELD("CharacterEquipmentExpGroup", CharacterEquipmentExpGroupMasters),
       FIELD("CharacterExpTypeGroup", CharacterExpTypeGroupMasters),
       FIELD("CharacterBaseValue", CharacterBaseValueMasters),
       FIELD("CharacterProposal", CharacterProposalMasters),
       FIELD("CharacterAttribute", CharacterAttributeMasters),
       FIELD("CharacterBattleUnitType", CharacterBattleUnitTypeMasters),
       FIELD("CharacterBattleFieldType", CharacterBattleFieldTypeMasters),
       FIELD("CharacterConvertMaterial", CharacterConvertMaterialMasters),
       FIELD("CharacterAtkGroup", CharacterAtkGroupMasters),
       FIELD("CharacterSpTrigger", CharacterSpTriggerMasters));

} // namespace CoreManager::Character
