#pragma once

#include "battle/records/BattleResultModel.h"

namespace CoreManager::BattleContents {

enum class DungeonPlayStatus : int32_t {
    NOT_ENTRY = 0,
    SQUARE_SELECT = 1,
    BATTLE_START = 2,
    ALL_CLEAR = 9,
};

// A square of a floor of the labyrinth.
struct UserDungeonSquareModel {
    int32_t SquareNum{}; // steps from the start
    int32_t Position{};  // among the squares of the same step
    int32_t PointType{};
    int32_t ClearFlg{};

    bool IsClear() const { return ClearFlg == 1; }

    static const Engine::RecordType Type;
};

// A character that has fought in the labyrinth, with its remaining HP.
struct UserDungeonCharacterModel {
    int32_t CharacterId{};
    double HpGauge{}; // remaining HP, from 0 to 1
    Engine::Ptr<Character::UserCharacterModel> UserCharacter;

    float GetHpGauge(int32_t mag) const; // HpGauge times 10 to the power of mag

    static const Engine::RecordType Type;
};

// How far the player has come in the labyrinth.
struct UserDungeonModel {
    template <class Record> using List = std::vector<Engine::Ptr<Record>>;

    int32_t DungeonId{};
    DungeonPlayStatus Status{};
    int32_t Floor{}; // 0 outside the labyrinth
    int32_t DeepestFloor{};
    double ProgressRate{}; // on the current floor, from 0 to 1
    std::vector<std::string> LastStartCharacterCds;
    List<UserDungeonCharacterModel> DungeonCharacters;
    List<UserDungeonSquareModel> Squares; // the path taken so far
    List<UserDungeonSquareModel> SelectableSquares;

    int32_t GetProgressRate() const; // in percent

    static const Engine::RecordType Type;
};

// The labyrinth of an event. Each reply creates a new one, so an older copy never changes.
struct DungeonDataModel {
    Engine::Ptr<UserDungeonModel> UserDungeon;
    int32_t DungeonId{};
    std::string DungeonName;
    std::string FromDate;
    std::string ToDate;
    std::string ToDateEnd;
    int32_t MissionBaseId{};
    int32_t ShopId{};
    int32_t CostItemId{};
    int32_t CostItemCount{};
    int32_t MaxFloor{};

    static const Engine::RecordType Type;
};

// The data that a battle in the labyrinth starts with.
struct DungeonBattleStartModel {
    Core::BattleTypeState BattleType{};
    int32_t DungeonId{};
    int32_t SquareNum{};
    int32_t BattleTime{}; // in seconds
    int32_t BattleBg{};
    Engine::Ptr<const DungeonDataModel> DungeonData; // as it was at the start
};

// The result of a battle in the labyrinth.
struct DungeonBattleResultModel : Battle::BattleResultModel {
    Engine::Ptr<DungeonBattleStartModel> DungeonBattleStartData;
    Engine::Ptr<const DungeonDataModel> AfterDungeonData;

    static const Engine::RecordType Type;
};

} // namespace CoreManager::BattleContents
