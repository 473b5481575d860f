#include "features/playerBattle/records/PlayerBattlePointBoostModel.h"

#include "engine/text/IntegerList.h"
#include "features/character/records/CharacterMainMasterModel.h"

namespace CoreManager::PlayerBattle {

RECORD(PlayerBattlePointBoostModel, FIELD("playerBattleAreaId", PlayerBattleAreaId), FIELD("title", Title),
       FIELD("startAt", StartAt), FIELD("endAt", EndAt), FIELD("startTimeAt", StartTimeAt),
       FIELD("endTimeAt", EndTimeAt), FIELD("boostConditionGroupId", BoostConditionGroupId));

RECORD(PlayerBattlePointBoostConditionModel, FIELD("boostConditionGroupId", BoostConditionGroupId),
       FIELD("boostType", BoostType), FIELD("description", Description),
       FIELD("boostCharacterCondition", BoostCharacterCondition),
       FIELD("boostCharacterAttributeCondition", BoostCharacterAttributeCondition),
       FIELD("boostCharacterUnitTypeCondition", BoostCharacterUnitTypeCondition),
       FIELD("boostValue", BoostValue));

namespace {

bool Allows(const std::string& values, int32_t value) {
    return values.empty() || Engine::ContainsInteger(values, value);
}

} // namespace

std::vector<int32_t> PlayerBattlePointBoostConditionModel::CharacterIdConditions() const {
    return Engine::IntegersIn(BoostCharacterCondition);
}
std::vector<int32_t> PlayerBattlePointBoostConditionModel::CharacterAttributeConditions() const {
    return Engine::IntegersIn(BoostCharacterAttributeCondition);
}
std::vector<int32_t> PlayerBattlePointBoostConditionModel::CharacterUnitTypeConditions() const {
    return Engine::IntegersIn(BoostCharacterUnitTypeCondition);
}

bool PlayerBattlePointBoostConditionModel::Matches(
    const Character::CharacterMainMasterModel& character) const {
    const bool selectsCharacters = BoostType == PlayerBattlePointBoostConditionType::CHARACTER ||
                                   BoostType == PlayerBattlePointBoostConditionType::MATCHED_CHARACTERS;
    return selectsCharacters && Allows(BoostCharacterCondition, character.CharacterId) &&
           Allows(BoostCharacterAttributeCondition, character.Attribute) &&
           Allows(BoostCharacterUnitTypeCondition, character.BattleUnitType);
}

} // namespace CoreManager::PlayerBattle
