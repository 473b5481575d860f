#pragma once

#include "engine/data/Field.h"

namespace CoreManager::Raid {

struct RaidRewardItem {
    int32_t Id{}; // 0 if unused
    int32_t Kind{};
    int32_t Amount{};
};

// The rewards for a range of places in a ranking.
struct RaidRankingRewardGroupMasterModel {
    int32_t RaidRewardGroup{};
    int32_t StartRank{};
    int32_t EndRank{}; // 0: all places from StartRank on
    std::array<RaidRewardItem, 5> Items{};

    static const Engine::RecordType Type;
};

// A team's rewards for the number of bosses it has defeated.
struct RaidTeamRankRewardGroupMasterModel {
    int32_t RaidTeamRankRewardGroupId{};
    int32_t RewardRankType{};
    int32_t StartCount{};
    int32_t EndCount{};
    std::array<RaidRewardItem, 5> Items{};

    static const Engine::RecordType Type;
};

// A possible reward for a battle, depending on the damage dealt.
struct RaidBattleRewardGroupMasterModel {
    int32_t RaidBattleRewardGroup{};
    int32_t RaidBossId{};
    int32_t RaidDamageFrom{};
    int32_t RaidDamageTo{};
    int32_t DropType{}; // given for: 0 taking part, 1 damage, 2 defeating the boss, 3 a place in the ranking
    int32_t ItemId{};
    int32_t ItemKind{};
    int32_t ItemAmount{};
    int32_t RewardWeight{};

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Raid
