#pragma once

#include "features/raid/records/RaidBattleRecords.h"
#include "features/raid/records/RaidRankingModel.h"
#include "records/ItemType.h"

namespace CoreManager::Raid {

// A boss as all players together have left it.
struct RaidBossStatusModel : RaidBossStage {
    int64_t CumlativeDamage{}; // by everybody
    int32_t BossChallengedCount{};
    int32_t ActiveUsersCount{};
    int64_t BossHp{}; // what it still has
    int32_t MedalsCount{};
    std::vector<Engine::Ptr<RaidRankingUserModel>> Ranking;

    static const Engine::RecordType Type;
};

// Something that the player was given for a boss who has fallen.
struct RaidRewardModel {
    int32_t MasterId{};
    int32_t Count{};
    Core::ItemType ItemKind{};
    int32_t ReasonCd{};

    static const Engine::RecordType Type;
};

// How the raid stands.
struct RaidStatusResponseModel {
    std::vector<Engine::Ptr<RaidBossStatusModel>> BossStatusList; // never empty
    std::vector<Engine::Ptr<RaidRewardModel>> Rewards;
};

} // namespace CoreManager::Raid
