#pragma once

#include "engine/data/Field.h"
#include "features/playerBattle/records/PlayerBattleRuleType.h"
#include "records/BattleResultStatus.h"
#include "records/BattleTypeState.h"

namespace CoreManager::Present {
struct UserPresentModel;
}

namespace CoreManager::PlayerBattle {

struct PlayerBattleUserModel;

// The data with which a player battle starts.
struct PlayerBattleStartModel {
    Core::BattleTypeState BattleType{};
    int32_t PlayerBattleAreaId{}; // 0 for practice against a friend's deck
    int32_t MaxStage{};
    int32_t Stage{};
    Engine::Ptr<PlayerBattleUserModel> ArmyPlayerUser;
    Engine::Ptr<PlayerBattleUserModel> EnemyPlayerUser;
    int32_t BattleTime{}; // in seconds
    int32_t BattleBg{};
    PlayerBattleRuleType RuleType{};
    int32_t PlayerRankType{}; // only in ranked contests
    int32_t EnemyRankType{};

    // Throws if a side has no characters, or one that isn't in the master data.
    void RequireFighters() const;
};

// The result of a player battle.
struct PlayerBattleEndModel {
    Core::BattleResultStatus BattleStatus{};
    int32_t GetPoint{};
    int32_t GetAddPoint{};
    int32_t GetBoostAddPoint{};
    int32_t TotalPoint{};
    int32_t WinCount{};
    int32_t ConsecutiveWinCount{};
    int32_t LoseCount{};
    int32_t Stage{};
    int32_t AchieveRankRewardCount{};
    int32_t BeforeStage{};
    int32_t MaxStage{};
    bool IsStageComplete{}; // the top stage was won
    std::vector<Engine::Ptr<Present::UserPresentModel>> AddPresents;

    static const Engine::RecordType Type;
};

} // namespace CoreManager::PlayerBattle
