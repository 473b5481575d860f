#pragma once

#include "features/playerBattle/records/PlayerBattlePointBoostModel.h"
#include "features/playerBattle/records/PlayerBattleRankRewardModel.h"
#include "features/playerBattle/records/PlayerBattleRuleType.h"

namespace CoreManager::PlayerBattle {

struct PlayerBattleUserModel;

enum class PlayerBattleType : int32_t { NORMAL, LIMITED_EVENT };

// Limits the characters that an event admits: a kind of restriction and the allowed values, "30,40".
struct PlayerBattleRestriction {
    int32_t RestrictionKind{};
    std::string RestrictionDetail;
};

struct PlayerBattleClearRewardModel {
    int32_t ClearRewardGroupId{};
    int32_t ItemId{};
    int32_t ItemKind{};
    int32_t Count{};

    static const Engine::RecordType Type;
};

struct PlayerBattleSettingModel {
    std::vector<Engine::Ptr<PlayerBattleClearRewardModel>> PlayerBattleClearRewards;
    int32_t SettingGroupId{};
    int32_t Stage{};
    int32_t Wave{};
    ::CoreManager::PlayerBattle::PlayerBattleType PlayerBattleType{};
    int32_t Order{};
    std::string PlayerBattleName;
    int32_t BattleTime{};
    int32_t Difficulty{};
    int32_t Point{};
    int32_t AddPoint{};
    int32_t ClearRewardGroupId{};
    int32_t BattleBg{};
    int32_t RestrictionCharacterLevel{};
    std::string RestrictionText;
    std::array<PlayerBattleRestriction, 3> Restrictions;

    static const Engine::RecordType Type;
};

// A contest against other players' decks. Screens and requests identify it by its area.
struct PlayerBattleDataModel {
    Engine::Ptr<PlayerBattleSettingModel> PlayerBattleSetting; // null: no battles are possible
    std::vector<Engine::Ptr<PlayerBattleRankRewardModel>> PlayerBattleRankRewards;
    std::vector<Engine::Ptr<PlayerRankBattleAchieveRewardModel>> PlayerRankBattleAchieveRewards;
    Engine::Ptr<PlayerBattleUserModel> PlayerBattleUser; // the player's own entry, once there is one
    Engine::Ptr<PlayerBattlePointBoostModel> PlayerBattleBoost;
    std::vector<Engine::Ptr<PlayerBattlePointBoostConditionModel>> PlayerBattlePointBoostConditions;
    std::vector<Engine::Ptr<PlayerRankBattlePreviousPointModel>> PlayerRankBattlePreviousPoints;
    std::vector<int32_t> PointBoostCharacters; // ids of the characters that earn extra points
    int32_t PlayerBattleAreaId{};
    PlayerBattleRuleType RuleType = PlayerBattleRuleType::NORMAL_BATTLE;
    int32_t MaxStage{};
    std::string FromDate;  // when battles start
    std::string ToDate;    // when battles end
    std::string ToDateEnd; // until then, results are shown
    int32_t SettingGroupId{};
    int32_t AggregateTime{}; // seconds after ToDate until the final places are known
    int32_t RewardGroupId{};
    int32_t RankAchieveRewardGroupId{};
    int32_t ShopId{}; // 0: none

    bool IsRanked() const { return RuleType == PlayerBattleRuleType::RANK_BATTLE; }
    bool HasRounds() const { return RuleType == PlayerBattleRuleType::ROUND_BATTLE; }

    static const Engine::RecordType Type;
};

} // namespace CoreManager::PlayerBattle
