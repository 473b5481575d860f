#include "features/raid/records/RaidMasterModel.h"

namespace CoreManager::Raid {

RECORD(RaidMasterModel, FIELD("RaidMain", MainMasters),
       FIELD("RaidBossSettingGroup", BossSettingGroupMasters),
       FIELD("RaidRankingRewardGroup", RankingRewardGroupMasters), FIELD("RaidEnemyDeck", EnemyDeckMasters),
       FIELD("RaidBattleRewardGroup", BattleRewardGroupMasters),
       FIELD("RaidBattlePointBoost", BattlePointBoostMasters),
       FIELD("RaidBattlePointBoostCondition", BattlePointBoostConditionMasters),
       FIELD("RaidTutorial", TutorialMasters), FIELD("RaidTeamGroup", TeamGroupMasters),
       FIELD("RaidTeamRankRewardGroup", TeamRankRewradGroupMasters));

} // namespace CoreManager::Raid
