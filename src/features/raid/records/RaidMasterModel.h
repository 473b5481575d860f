#pragma once

#include "features/raid/records/RaidBoostRows.h"
#include "features/raid/records/RaidBossRows.h"
#include "features/raid/records/RaidMainMasterModel.h"
#include "features/raid/records/RaidRewardRows.h"

namespace CoreManager::Raid {

// The raid tables. They arrive with the replies to raid requests.
struct RaidMasterModel {
    std::vector<RaidMainMasterModel> MainMasters;
    std::vector<RaidBossSettingGroupMasterModel> BossSettingGroupMasters;
    std::vector<RaidRankingRewardGroupMasterModel> RankingRewardGroupMasters;
    std::vector<RaidEnemyDeckMasterModel> EnemyDeckMasters;
    std::vector<RaidBattleRewardGroupMasterModel> BattleRewardGroupMasters;
    std::vector<RaidBattlePointBoostMasterModel> BattlePointBoostMasters;
    std::vector<RaidBattlePointBoostConditionMasterModel> BattlePointBoostConditionMasters;
    std::vector<RaidTutorialMasterModel> TutorialMasters;
    std::vector<RaidTeamGroupMasterModel> TeamGroupMasters;
    std::vector<RaidTeamRankRewardGroupMasterModel> TeamRankRewradGroupMasters;

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Raid
