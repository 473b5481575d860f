#pragma once

#include "features/item/widgets/CommonItemModel.h"
#include "features/raid/records/RaidRewardRows.h"

#include <vector>

namespace Gui::RaidTop {

// The rewards for a range of places, damage points or defeated bosses.
struct RaidRewardsViewModel {
    int32_t StartRank{};
    int32_t EndRank{}; // 0: no limit
    std::vector<CommonItemModel> Rewards;
    int32_t RankType{}; // a team's grade

    RaidRewardsViewModel() = default;
    explicit RaidRewardsViewModel(const CoreManager::Raid::RaidRankingRewardGroupMasterModel& row);
    explicit RaidRewardsViewModel(const CoreManager::Raid::RaidTeamRankRewardGroupMasterModel& row);
    explicit RaidRewardsViewModel(const CoreManager::Raid::RaidBattleRewardGroupMasterModel& row);
};

} // namespace Gui::RaidTop
