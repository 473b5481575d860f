#pragma once

#include "engine/data/Field.h"

namespace CoreManager::Raid {

struct RaidRewardItem {
    int32_t Id{}; // 0 for an empty place
    int32_t Kind{};
    int32_t Amount{};
};

// What places of a ranking give.
struct RaidRankingRewardGroupMasterModel {
    int32_t RaidRewardGroup{};
    int32_t StartRank{};
    int32_t EndRank{}; // 0 for all below
    std::array<RaidRewardItem, 5> Items{};

    static const Engine::RecordType Type;
};

// What a team gets for beating the boss so many times.
struct RaidTeamRankRewardGroupMasterModel {
    int32_t RaidTeamRankRewardGroupId{};
    int32_t RewardRankType{};
    int32_t StartCount{};
    int32_t EndCount{};
    std::array<RaidRewardItem, 5> Items{};

    static const Engine::RecordType Type;
};

// What a battle may give, by the damage done.
struct RaidBattleRewardGroupMasterModel {
    int32_t RaidBattleRewardGroup{};
    int32_t RaidBossId{};
    int32_t RaidDamageFrom{};
    int32_t RaidDamageTo{};
    int32_t DropType{}; // for what: 0 taking part, 1 damage, 2 beating it, 3 a place
    int32_t ItemId{};
    int32_t ItemKind{};
    int32_t ItemAmount{};
    int32_t RewardWeight{};

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Raid
