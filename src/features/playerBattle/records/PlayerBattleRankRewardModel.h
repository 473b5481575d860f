#pragma once

#include "engine/data/Field.h"
#include "records/ItemType.h"

namespace CoreManager::PlayerBattle {

struct PlayerBattleRankRewardItemModel {
    Core::ItemType ItemKind{};
    int32_t ItemId{};
    int32_t ItemAmount{};
};
using RewardSlots = std::array<PlayerBattleRankRewardItemModel, 5>; // a slot without an id is empty

// The reward for a range of final places. In a ranked contest, the range is in points and defines a rank.
struct PlayerBattleRankRewardModel {
    int32_t RewardGroupId{};
    int32_t RankType{};
    int32_t StartRank{};
    int32_t EndRank{}; // 0: no upper limit
    RewardSlots Items;

    bool Covers(int32_t placeOrPoints) const {
        return StartRank <= placeOrPoints && (EndRank == 0 || placeOrPoints <= EndRank);
    }

    static const Engine::RecordType Type;
};

// The reward for reaching a rank for the first time.
struct PlayerRankBattleAchieveRewardModel {
    int32_t RankAchieveRewardGroupId{};
    int32_t RankType{};
    RewardSlots Items;
    Engine::Ptr<PlayerBattleRankRewardModel> reward; // the row that defines the rank

    int32_t RequirePoint() const { return reward ? reward->StartRank : -1; }

    static const Engine::RecordType Type;
};

// The player's points at the end of the last ranked contest and at the start of this one.
struct PlayerRankBattlePreviousPointModel {
    int32_t MasterId{}; // the area of the current contest
    int32_t TotalPoint{};
    int32_t PreviousRankPoint{};
    int32_t HighestAchieveRank{};

    static const Engine::RecordType Type;
};

} // namespace CoreManager::PlayerBattle
