#pragma once

#include "engine/data/Field.h"
#include "features/raid/records/RaidBattleRecords.h"

namespace CoreManager::Raid {

// Requests some places of a boss's ranking.
struct GetRaidRankingRequestModel : RaidBossStage {
    int32_t StartFrom{}; // the place in the middle, counted from 0
    int32_t Count{};     // how many places before it, and after it

    // The place of the first player in the reply. It can't be below 0.
    int32_t FirstRank() const { return StartFrom > Count ? StartFrom - Count : 0; }
};

struct RaidRankingUserModel {
    std::string UserName;
    int32_t Level{};
    int64_t RaidDamagePoint{};
    int32_t BossChallengedCount{};
    int32_t Rank{}; // from 0; set by the screen
    int32_t LeaderCharacterId{};

    static const Engine::RecordType Type;
};

struct RaidMyRankModel {
    std::string UserName;
    int32_t Rank{}; // from 0
    int32_t LeaderCharacterId{};

    static const Engine::RecordType Type;
};

// The players who have dealt the most damage to a boss.
struct RaidRankingModel {
    std::vector<Engine::Ptr<RaidRankingUserModel>> Ranking;
    Engine::Ptr<RaidMyRankModel> MyRanking; // null if the player hasn't fought

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Raid
