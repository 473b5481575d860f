#include "features/raid/screens/top/RaidRewardListView.h"

#include "features/playerBattle/widgets/PvpRankSelector.h"
#include "features/raid/screens/top/RaidTopContext.h"

namespace Gui::RaidTop {

COMPONENT_TYPE(RaidRewardListItemHandler, RewardListItemHandler, FIELD("rank", rankSelector));
COMPONENT_TYPE(RaidRewardListView, PopupWindowBase, FIELD("list", m_list));

void RaidRewardListItemHandler::SetRewards(const RaidRewardsViewModel& model) {
    rankSelector->SetRankRange(model.StartRank, model.EndRank);
    SetIcons(model.Rewards, [](const CommonItemModel& reward) {
        RaidTopContext::RaiseEvent(RaidTopEvents::OpenItemDetail, reward);
    });
}

void RaidRewardListView::InitializeList(const std::vector<RaidRewardsViewModel>& rewards) {
    rankingRewards = rewards;
    m_list->Show<RaidRewardListItemHandler>(
        rewards.size(), [this](auto& cell, size_t row) { cell.SetRewards(rankingRewards[row]); });
}

} // namespace Gui::RaidTop
