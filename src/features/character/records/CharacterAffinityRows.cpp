#include "features/character/records/CharacterAffinityRows.h"

namespace CoreManager::Character {

RECORD(CharacterAttributeMasterModel, FIELD("group_id", GroupId), FIELD("attribute_id", AttributeId),
       FIELD("attribute_name", AttributeName), FIELDS_1_TO_5("vs_", Vs));

RECORD(CharacterBattleUnitTypeMasterModel, FIELD("group_id", GroupId),
       FIELD("battle_unit_type_id", BattleUnitTypeId), FIELD("name", Name), FIELDS_1_TO_6("vs_", Vs));

RECORD(CharacterBattleFieldTypeMasterModel, FIELD("group_id", GroupId),
       FIELD("battle_field_type_id", BattleFieldTypeId), FIELD("name", Name), FIELD("rate", Rate));

} // namespace CoreManager::Character
