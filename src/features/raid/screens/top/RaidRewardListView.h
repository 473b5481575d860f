#pragma once

#include "features/item/widgets/RewardListItemHandler.h"
#include "features/raid/widgets/RaidRewardsViewModel.h"
#include "ui/lists/ListViewBase.h"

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

// What the places in the boss's ranking bring.
class RaidRewardListView : public ListViewBase<RaidRewardListItemHandler> {
    COMPONENT(RaidRewardListView)
public:
    void InitializeList(const std::vector<RaidRewardsViewModel>& rewards);

protected:
    void OnUpdateItem(int32_t index, RaidRewardListItemHandler& item) override;

private:
    std::vector<RaidRewardsViewModel> rankingRewards;
};

} // namespace Gui::RaidTop
