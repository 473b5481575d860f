#include "features/raid/records/RaidPushConfigModel.h"

namespace CoreManager::Raid {

RECORD(RaidPushConfigModel, FIELD("newRaidBoss", NewRaidBoss), FIELD("raidEventBegin", RaidBegin),
       FIELD("dyingRaidBoss", BossInDanger), FIELD("raidPtMax", CPRecovered));

} // namespace CoreManager::Raid
