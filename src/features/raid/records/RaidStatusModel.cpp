#include "features/raid/records/RaidStatusModel.h"

namespace CoreManager::Raid {

RECORD(RaidBossStatusModel, FIELD("raidId", RaidId), FIELD("stage", Stage), FIELD("bossLevel", Level),
       FIELD("loop", Loop), FIELD("cumulativeDamage", CumlativeDamage),
       FIELD("bossChallengedCount", BossChallengedCount), FIELD("activeUsersCount", ActiveUsersCount),
       FIELD("bossHp", BossHp), FIELD("medalsCount", MedalsCount), FIELD("ranking", Ranking));

RECORD(RaidRewardModel, FIELD("masterId", MasterId), FIELD("count", Count), FIELD("itemKind", ItemKind),
       FIELD("messageCd", ReasonCd));

} // namespace CoreManager::Raid
