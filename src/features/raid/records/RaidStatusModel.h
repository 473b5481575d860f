#pragma once

#include "features/raid/records/RaidBattleRecords.h"
#include "features/raid/records/RaidRankingModel.h"
#include "records/ItemType.h"

namespace CoreManager::Raid {

// The state of a boss, which all players fight together.
struct RaidBossStatusModel : RaidBossStage {
    int64_t CumlativeDamage{}; // dealt by all players
    int32_t BossChallengedCount{};
    int32_t ActiveUsersCount{};
    int64_t BossHp{}; // the remaining HP
    int32_t MedalsCount{};
    std::vector<Engine::Ptr<RaidRankingUserModel>> Ranking;

    static const Engine::RecordType Type;
};

// A reward that the player was given for a defeated boss.
struct RaidRewardModel {
    int32_t MasterId{};
    int32_t Count{};
    Core::ItemType ItemKind{};
    int32_t ReasonCd{};

    static const Engine::RecordType Type;
};

// The current state of the raid.
struct RaidStatusResponseModel {
    std::vector<Engine::Ptr<RaidBossStatusModel>> BossStatusList; // never empty
    std::vector<Engine::Ptr<RaidRewardModel>> Rewards;
};

} // namespace CoreManager::Raid
