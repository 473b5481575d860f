#pragma once

#include "engine/Math.h"
#include "engine/data/Field.h"
#include "records/QuestBattleFieldType.h"
#include "records/QuestCategory.h"
#include "records/QuestDifficulty.h"
#include "records/QuestEventType.h"

namespace CoreManager::Quest {

struct QuestCategoryModel {
    int32_t CategoryId{}; // a Core::QuestCategory
    std::string CategoryName;
    int32_t Status{};

    static const Engine::RecordType Type;
};

struct QuestDifficultyModel {
    Core::QuestDifficulty DifficultyId{};
    std::string Name;
    int32_t Status{};

    static const Engine::RecordType Type;
};

// A group of quests: an area of the main story with its own map, or special quests that open together.
struct QuestAreaModel {
    Core::QuestCategory Category{};
    Core::QuestEventType EventType{};
    int32_t AreaId{};
    Core::QuestDifficulty Difficulty{};
    std::string AreaName;
    int32_t DayOfWeek{}; // a Core::WeekType
    std::string Description;
    std::string StartAt; // "yyyyMMddHHmmss"; empty for no limit
    std::string EndAt;
    std::string StartTimeAt; // when it opens each day, "HHmmss"; empty for the whole day
    std::string EndTimeAt;
    int32_t HelpPage{};
    int32_t MissionBaseId{};
    int32_t ShopId{};               // the exchange for a boss event's items; below 1 for none
    std::string StartLocalPosition; // "x:y"
    int32_t PointType{};
    int32_t Background{};

    mutable bool IsClear = false; // whether the player has cleared all its quests; set by QuestManager

    bool IsOpenNow() const;                // by its dates and hours
    Engine::Vector2 StartPosition() const; // the centre of the map if the text is invalid

    static const Engine::RecordType Type;
};

// A quest.
struct QuestDataModel {
    int32_t QuestId{};
    std::string ResourcesName;
    std::string QuestName;
    std::string Description;
    int32_t AreaId{};
    int32_t QuestOrder{};
    int32_t Stamina{};      // the cost
    int32_t SortieItemId{}; // an item that it also costs
    int32_t SortieItemCount{};
    int32_t MaxPlayInDay{}; // below 1 for no limit
    int32_t MaxSkipInDay{};
    int32_t Skip{};
    int32_t SkipItemId{};
    int32_t Wave{}; // the number of waves
    int32_t AdvantageAttribute{};
    Core::QuestBattleFieldType AdvantageBattleFieldType{};
    int32_t AdvantageBattleType{};
    int32_t AdvantageAbilityType{};
    int32_t RecommendationLevel{};
    int32_t Exp{}; // the rewards, down to MasteryPoint
    int32_t Gold{};
    int32_t CharacterExp{};
    int32_t AllegiancePoint{};
    int32_t MasteryPoint{};
    int32_t QuestType{};
    int32_t Continue{};
    int32_t ContinueCount{};
    std::array<int32_t, 5> ItemId{}; // possible drops; 0 if unused
    std::array<int32_t, 5> ItemKind{};
    int32_t RaidAppearRate{};
    int32_t RaidGroupId{};
    int32_t OpenQuestId{}; // the quest that has to be cleared first
    int32_t PointType{};
    std::string LocalPosition; // "x:y"
    int32_t RecommendCharacterId{};
    int32_t BattleTime{};

    bool IsSkip() const { return Skip > 0; } // can be cleared by ticket
    Engine::Vector2 Position() const;        // the centre of the map if the text is invalid

    static const Engine::RecordType Type;
};

// Several areas that are shown as one event.
struct QuestEventAreaGroupModel {
    int32_t EventAreaGroupId{};
    int32_t Order{};                // higher ones come first
    int32_t PeriodDisplay{};        // above 0 if players see when it ends
    std::string AreaIds;            // separated by commas
    int32_t RecommendCharacterId{}; // a character shown beside it, and the position
    int32_t PositionX{};
    int32_t PositionY{};
    std::string BannerImage;

    std::vector<int32_t> Areas() const; // skips anything that isn't a number

    static const Engine::RecordType Type;
};

enum class AdvType : int32_t {
    QuestStart = 0,
    QuestEnd = 1,
};

// A story before or after a quest.
struct QuestAdvModel {
    int32_t QuestId{};
    std::string AdvName;
    int32_t AdvType{};     // an AdvType
    int32_t AdventureId{}; // below 1 for none

    static const Engine::RecordType Type;
};

enum class QuestDropBoostType : int32_t {
    NONE = 0,
    DROP_RATE = 1,
    DROP_ITEM_COUNT_RATE = 2,
    DROP_ITEM_AND_COUNT_RATE = 3,
    DROP_ITEM_FIX_COUNT_RATE = 4,
    OTHER = 99,
};

// An area whose quests drop more if certain characters take part.
struct QuestDropBoostMasterModel {
    int32_t QuestAreaId{};
    std::string Title;
    int32_t BoostConditionGroupId{};

    static const Engine::RecordType Type;
};

struct QuestDropBoostConditionGroupMasterModel {
    int32_t BoostConditionGroupId{};
    int32_t BoostType{}; // a QuestDropBoostType
    std::string Description;
    std::string BoostCharacterCondition; // the characters' ids, separated by commas
    int32_t BoostItemId{};
    int32_t BoostRate{};

    std::vector<int32_t> Characters() const; // skips anything that isn't a number

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Quest
