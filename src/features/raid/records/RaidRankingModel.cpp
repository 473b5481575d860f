#include "features/raid/records/RaidRankingModel.h"

namespace CoreManager::Raid {

RECORD(RaidRankingUserModel, FIELD("userName", UserName), FIELD("level", Level),
       FIELD("raidDamagePoint", RaidDamagePoint), FIELD("bossChallengeCount", BossChallengedCount),
       FIELD("leaderCharacterId", LeaderCharacterId));

RECORD(RaidMyRankModel, FIELD("userName", UserName), FIELD("ranking", Rank),
       FIELD("leaderCharacterId", LeaderCharacterId));

RECORD(RaidRankingModel, FIELD("rankingSet", Ranking), FIELD("myRanking", MyRanking));

} // namespace CoreManager::Raid
