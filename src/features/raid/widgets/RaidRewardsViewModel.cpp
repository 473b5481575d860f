#include "features/raid/widgets/RaidRewardsViewModel.h"

namespace Gui::RaidTop {
namespace {

std::vector<CommonItemModel> ItemsOf(const std::array<CoreManager::Raid::RaidRewardItem, 5>& places) {
    std::vector<CommonItemModel> items;
    for (const auto& place : places)
        if (place.Id > 0) items.emplace_back(static_cast<Core::ItemType>(place.Kind), place.Id, place.Amount);
    return items;
}

} // namespace

RaidRewardsViewModel::RaidRewardsViewModel(const CoreManager::Raid::RaidRankingRewardGroupMasterModel& row)
    : StartRank(row.StartRank), EndRank(row.EndRank), Rewards(ItemsOf(row.Items)) {}

RaidRewardsViewModel::RaidRewardsViewModel(const CoreManager::Raid::RaidTeamRankRewardGroupMasterModel& row)
    : StartRank(row.StartCount), EndRank(row.EndCount), Rewards(ItemsOf(row.Items)),
      RankType(row.RewardRankType) {}

RaidRewardsViewModel::RaidRewardsViewModel(const CoreManager::Raid::RaidBattleRewardGroupMasterModel& row)
    : StartRank(row.RaidDamageFrom),
      EndRank(row.RaidDamageTo), Rewards{{static_cast<Core::ItemType>(row.ItemKind), row.ItemId,
                                          row.ItemAmount}} {}

} // namespace Gui::RaidTop
