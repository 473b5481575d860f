#pragma once

#include "engine/data/Field.h"
#include "features/raid/records/RaidBattleRecords.h"

namespace CoreManager::Raid {

// Which places of a boss's ranking a list asks for.
struct GetRaidRankingRequestModel : RaidBossStage {
    int32_t StartFrom{}; // the place in the middle, from 0
    int32_t Count{};

    // What the first place of the answer is: nobody stands before the first.
    int32_t FirstRank() const { return StartFrom > Count ? StartFrom - Count : 0; }
};

struct RaidRankingUserModel {
    std::string UserName;
    int32_t Level{};
    int64_t RaidDamagePoint{};
    int32_t BossChallengedCount{};
    int32_t Rank{}; // from 0, as the screen counts them
    int32_t LeaderCharacterId{};

    static const Engine::RecordType Type;
};

struct RaidMyRankModel {
    std::string UserName;
    int32_t Rank{}; // from 0
    int32_t LeaderCharacterId{};

    static const Engine::RecordType Type;
};

// Who has hurt a boss most.
struct RaidRankingModel {
    std::vector<Engine::Ptr<RaidRankingUserModel>> Ranking;
    Engine::Ptr<RaidMyRankModel> MyRanking; // missing for who has not fought

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Raid
