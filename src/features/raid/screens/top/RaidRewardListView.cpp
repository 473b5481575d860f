#include "features/raid/screens/top/RaidRewardListView.h"

#include "features/playerBattle/widgets/PvpRankSelector.h"
#include "features/raid/screens/top/RaidTopContext.h"

namespace Gui::RaidTop {

COMPONENT_TYPE(RaidRewardListItemHandler, RewardListItemHandler, FIELD("rank", rankSelector));
COMPONENT_TYPE(RaidRewardListView, PopupWindowBase, FIELD("list", m_infiniteScroll),
               FIELD("rows", m_itemControllerLimited), FIELD("scroll", m_scroll));

void RaidRewardListItemHandler::SetRewards(const RaidRewardsViewModel& model) {
    rankSelector->SetRankRange(model.StartRank, model.EndRank);
    SetIcons(model.Rewards, [](const CommonItemModel& reward) {
        RaidTopContext::RaiseEvent(RaidTopEvents::OpenItemDetail, reward);
    });
}

void RaidRewardListView::InitializeList(const std::vector<RaidRewardsViewModel>& rewards) {
    rankingRewards = rewards;
    m_itemControllerLimited->SetMaxItemCount(static_cast<int32_t>(rewards.size()));
    Initialize();
}

void RaidRewardListView::OnUpdateItem(int32_t index, RaidRewardListItemHandler& item) {
    if (index >= 0 && index < std::ssize(rankingRewards))
        item.SetRewards(rankingRewards[static_cast<size_t>(index)]);
}

} // namespace Gui::RaidTop
