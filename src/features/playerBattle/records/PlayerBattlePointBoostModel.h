#pragma once

#include "engine/data/Field.h"

namespace CoreManager::Character {
struct CharacterMainMasterModel;
}

namespace CoreManager::PlayerBattle {

// When some characters bring more points. An empty bound is open.
struct PlayerBattlePointBoostModel {
    int32_t PlayerBattleAreaId{};
    std::string Title;
    std::string StartAt;
    std::string EndAt;
    std::string StartTimeAt; // of each day, "180000"
    std::string EndTimeAt;
    int32_t BoostConditionGroupId{};

    static const Engine::RecordType Type;
};

enum class PlayerBattlePointBoostConditionType : int32_t {
    NONE = 1, // tells something, and is true of nobody
    CHARACTER = 2,
    MATCHED_CHARACTERS = 3,
};

// Which ones. Each list names values, "2,4"; an empty one allows all.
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
    bool IsTrueOf(const Character::CharacterMainMasterModel& character) const;

    static const Engine::RecordType Type;
};

} // namespace CoreManager::PlayerBattle
