#pragma once

#include "engine/data/Field.h"

namespace CoreManager::BattleContents {

// The places to fight, besides quests.
enum class BattleAreaType : int32_t {
    PLAYER_BATTLE = 1,
    PVP2 = 2,
    DUNGEON = 3,
    RAID = 4,
    RAID_GROUP = 5,
};

enum class BattleAreaOpenType : int32_t {
    NON = 0,
    USER_RANK = 1,   // the player's level
    QUEST_CLEAR = 2, // a cleared quest
};

// A period in which an area is open. Dates are strings as sent by the server; an empty one means no limit.
struct BattleAreaOpenDateModel {
    int32_t BattleAreaOpenDateId{};
    std::string FromDate;
    std::string ToDate;    // the home screen counts down to this
    std::string ToDateEnd; // the last moment in which it is open

    static const Engine::RecordType Type;
};

struct BattleAreaModel {
    BattleAreaType AreaType{};
    BattleAreaOpenType OpenType{};
    int32_t OpenConditionValue{};
    std::string BattleAreaOpenDateIds;
    std::vector<BattleAreaOpenDateModel> BattleAreaOpenDates;

    // Returns the first period that includes the present, or null.
    const BattleAreaOpenDateModel* GetValidOpenDateModel() const;

    static const Engine::RecordType Type;
};

} // namespace CoreManager::BattleContents
