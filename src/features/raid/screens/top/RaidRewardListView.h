#pragma once

#include "features/item/widgets/RewardListItemHandler.h"
#include "features/raid/widgets/RaidRewardsViewModel.h"
#include "ui/PopupWindowBase.h"
#include "ui/lists/EndlessList.h"

namespace Gui {
class PvpRankSelector;
}

namespace Gui::RaidTop {

class RaidRewardListItemHandler : public RewardListItemHandler {
    COMPONENT(RaidRewardListItemHandler)
public:
    void SetRewards(const RaidRewardsViewModel& model);

private:
    Engine::Ref<PvpRankSelector> rankSelector;
};

// Lists the rewards for the places in the boss's ranking.
class RaidRewardListView : public PopupWindowBase {
    COMPONENT(RaidRewardListView)
public:
    void InitializeList(const std::vector<RaidRewardsViewModel>& rewards);

private:
    Engine::Ref<EndlessList> m_list;
    std::vector<RaidRewardsViewModel> rankingRewards;
};

} // namespace Gui::RaidTop
