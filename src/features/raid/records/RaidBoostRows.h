#pragma once

#include "engine/data/Field.h"

namespace CoreManager::Raid {

enum class RaidDamagePointBoostType : int32_t {
    NONE = 0,
    ALL = 1,       // for every battle
    CHARACTER = 2, // for each boosted character in the deck
};

// A period in which a raid gives more damage points.
struct RaidBattlePointBoostMasterModel {
    int32_t RaidId{};
    std::string Title;
    std::string StartAt;
    std::string EndAt;
    std::string StartTimeAt;
    std::string EndTimeAt;
    int32_t BoostConditionGroupId{};

    static const Engine::RecordType Type;
};

struct RaidBattlePointBoostConditionMasterModel {
    int32_t BoostConditionGroupId{};
    int32_t BoostType{}; // a RaidDamagePointBoostType
    std::string Description;
    std::string BoostCharacterCondition; // the characters' ids, separated by commas
    int32_t BoostValue{};                // in thousandths

    std::vector<int32_t> Characters() const; // skips anything that isn't a number

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Raid
