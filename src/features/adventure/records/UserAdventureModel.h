#pragma once

#include "engine/data/Field.h"

namespace CoreManager::Quest {
struct QuestAreaModel;
}

namespace CoreManager::Adventure {

// The screen that plays an additional story.
enum class AdditianalAdventureType : int32_t {
    None = 0,
    QuestTop = 100,
    MainQuestTop = 101,
    DailyQuestTop = 102,
    LimitedQuestTop = 103,
    EventQuestTop = 104,
    FriendTop = 200,
    ArenaTop = 300,
    RaidTop = 301,
    CharacterGrowth = 400,
    CharacterRankUp = 401,
    EquipmentDevelop = 500,
    EquipmentGrowth = 501,
    Gacha = 600,
    Shop = 800,
};

// An additional story, played by a screen and not by a quest.
struct UserAdventureModel {
    int32_t MasterId{};
    int32_t Order{};
    int32_t MoveType{}; // an AdditianalAdventureType
    int32_t AreaId{};   // 0 for none
    int32_t MoveId{};
    std::string FromDate; // empty: no limit
    std::string ToDate;
    int32_t AdventureId{};
    int32_t IsReadFlag{};
    Engine::Ptr<const Quest::QuestAreaModel> QuestAreaMaster;

    bool IsRead() const { return IsReadFlag == 1; }

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Adventure
