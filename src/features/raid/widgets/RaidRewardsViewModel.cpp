#include "features/raid/widgets/RaidRewardsViewModel.h"

namespace Gui::RaidTop {
namespace {

// Leaves out the row's unused slots.
std::vector<CommonItemModel> ItemsOf(const std::array<CoreManager::Raid::RaidRewardItem, 5>& slots) {
    std::vector<CommonItemModel> items;
    for (const auto& slot : slots)
        if (slot.Id > 0) items.emplace_back(static_cast<Core::ItemType>(slot.Kind), slot.Id, slot.Amount);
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
