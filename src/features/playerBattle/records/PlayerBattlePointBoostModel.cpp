#include "features/playerBattle/records/PlayerBattlePointBoostModel.h"

#include "features/character/records/CharacterMainMasterModel.h"

#include <algorithm>
#include <charconv>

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

// A part that is no number is passed over.
std::vector<int32_t> Numbers(const std::string& text) {
    std::vector<int32_t> numbers;
    for (size_t start = 0; start < text.size();) {
        const size_t end = std::min(text.find(',', start), text.size());
        int32_t number = 0;
        const auto read = std::from_chars(text.data() + start, text.data() + end, number);
        if (read.ec == std::errc() && read.ptr == text.data() + end) numbers.push_back(number);
        start = end + 1;
    }
    return numbers;
}

bool Allows(const std::string& text, int32_t value) {
    return text.empty() || std::ranges::count(Numbers(text), value) > 0;
}

} // namespace

std::vector<int32_t> PlayerBattlePointBoostConditionModel::CharacterIdConditions() const {
    return Numbers(BoostCharacterCondition);
}
std::vector<int32_t> PlayerBattlePointBoostConditionModel::CharacterAttributeConditions() const {
    return Numbers(BoostCharacterAttributeCondition);
}
std::vector<int32_t> PlayerBattlePointBoostConditionModel::CharacterUnitTypeConditions() const {
    return Numbers(BoostCharacterUnitTypeCondition);
}

bool PlayerBattlePointBoostConditionModel::IsTrueOf(
    const Character::CharacterMainMasterModel& character) const {
    const bool isOfCharacters = BoostType == PlayerBattlePointBoostConditionType::CHARACTER ||
                                BoostType == PlayerBattlePointBoostConditionType::MATCHED_CHARACTERS;
    return isOfCharacters && Allows(BoostCharacterCondition, character.CharacterId) &&
           Allows(BoostCharacterAttributeCondition, character.Attribute) &&
           Allows(BoostCharacterUnitTypeCondition, character.BattleUnitType);
}

} // namespace CoreManager::PlayerBattle
