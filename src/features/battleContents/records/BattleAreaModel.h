#pragma once

#include "engine/data/Field.h"

namespace CoreManager::BattleContents {

// Where players fight beside the quests.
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

// A time in which an area is open; dates are the server's texts, and an empty one sets no limit.
struct BattleAreaOpenDateModel {
    int32_t BattleAreaOpenDateId{};
    std::string FromDate;
    std::string ToDate;    // to which the home screen counts down
    std::string ToDateEnd; // the last moment in which it is open

    static const Engine::RecordType Type;
};

struct BattleAreaModel {
    BattleAreaType AreaType{};
    BattleAreaOpenType OpenType{};
    int32_t OpenConditionValue{};
    std::string BattleAreaOpenDateIds;
    std::vector<BattleAreaOpenDateModel> BattleAreaOpenDates;

    // The first one that holds at this moment, or null.
    const BattleAreaOpenDateModel* GetValidOpenDateModel() const;

    static const Engine::RecordType Type;
};

} // namespace CoreManager::BattleContents
