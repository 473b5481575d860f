#pragma once

#include "engine/data/Field.h"
#include "records/ItemType.h"

namespace CoreManager::PlayerBattle {

struct PlayerBattleRankRewardItemModel {
    Core::ItemType ItemKind{};
    int32_t ItemId{};
    int32_t ItemAmount{};
};
using RewardSlots = std::array<PlayerBattleRankRewardItemModel, 5>; // one without an id is empty

// What some places at the end of a contest bring. In a battle for ranks, these are not places but points, and
// they make a rank.
struct PlayerBattleRankRewardModel {
    int32_t RewardGroupId{};
    int32_t RankType{};
    int32_t StartRank{};
    int32_t EndRank{}; // 0: all beyond
    RewardSlots Items;

    bool Holds(int32_t placeOrPoints) const {
        return StartRank <= placeOrPoints && (EndRank == 0 || placeOrPoints <= EndRank);
    }

    static const Engine::RecordType Type;
};

// For whoever reaches a rank for the first time.
struct PlayerRankBattleAchieveRewardModel {
    int32_t RankAchieveRewardGroupId{};
    int32_t RankType{};
    RewardSlots Items;
    Engine::Ptr<PlayerBattleRankRewardModel> reward; // the rank itself

    int32_t RequirePoint() const { return reward ? reward->StartRank : -1; }

    static const Engine::RecordType Type;
};

// Where the player stood at the end of the last battle for ranks, and begins in this one.
struct PlayerRankBattlePreviousPointModel {
    int32_t MasterId{}; // the area of this one
    int32_t TotalPoint{};
    int32_t PreviousRankPoint{};
    int32_t HighestAchieveRank{};

    static const Engine::RecordType Type;
};

} // namespace CoreManager::PlayerBattle
