#include "features/character/records/CharacterAffinityRows.h"

namespace CoreManager::Character {

RECORD(CharacterAttributeMasterModel, FIELD("group_id", GroupId), FIELD("attribute_id", AttributeId),
       FIELD("attribute_name", AttributeName), FIELDS_1_TO_5("vs_", Vs));

RECORD(CharacterBattleUnitTypeMasterModel, FIELD("group_id", GroupId),
       FIELD("battle_unit_type_id", BattleUnitTypeId), FIELD("name", Name), FIELDS_1_TO_6("vs_", Vs));

RECORD(CharacterBattleFieldTypeMasterModel, FIELD("group_id", GroupId),
       FIELD("battle_field_type_id", BattleFieldTypeId), FIELD("name", Name), FIELD("rate", Rate));

namespace {

constexpr int32_t Neutral = 100; // percent

template <class Columns> int32_t Against(const Columns& columns, int32_t defender) {
    const bool hasColumn = defender >= 1 && defender <= static_cast<int32_t>(columns.size());
    return hasColumn ? columns[static_cast<size_t>(defender - 1)] : Neutral;
}

} // namespace

int32_t CharacterAttributeMasterModel::GetValueBy(Core::AttributeType attribute) const {
    return Against(Vs, static_cast<int32_t>(attribute));
}

int32_t CharacterBattleUnitTypeMasterModel::GetValueBy(Core::BattleActionType battleUnitType) const {
    return Against(Vs, static_cast<int32_t>(battleUnitType));
}

} // namespace CoreManager::Character
