#pragma once

#include "engine/data/Field.h"

namespace CoreManager::Character {
struct CharacterMainMasterModel;
}

namespace CoreManager::PlayerBattle {

// The period in which some characters earn extra points. An empty date or time sets no limit.
struct PlayerBattlePointBoostModel {
    int32_t PlayerBattleAreaId{};
    std::string Title;
    std::string StartAt;
    std::string EndAt;
    std::string StartTimeAt; // each day from this time, "180000"
    std::string EndTimeAt;
    int32_t BoostConditionGroupId{};

    static const Engine::RecordType Type;
};

enum class PlayerBattlePointBoostConditionType : int32_t {
    NONE = 1, // only a text; matches no character
    CHARACTER = 2,
    MATCHED_CHARACTERS = 3,
};

// Selects the characters that earn extra points. Each condition lists values, "2,4"; an empty one allows all.
struct PlayerBattlePointBoostConditionModel {
    int32_t BoostConditionGroupId{};
    PlayerBattlePointBoostConditionType BoostType{};
    std::string Description;
    std::string BoostCharacterCondition;
    std::string BoostCharacterAttributeCondition;
    std::string BoostCharacterUnitTypeCondition;
    int32_t BoostValue{};

    std::vector<int32_t> CharacterIdConditions() const;
    std::vector<int32_t> CharacterAttributeConditions() const;
    std::vector<int32_t> CharacterUnitTypeConditions() const;
    bool Matches(const Character::CharacterMainMasterModel& character) const;

    static const Engine::RecordType Type;
};

} // namespace CoreManager::PlayerBattle
