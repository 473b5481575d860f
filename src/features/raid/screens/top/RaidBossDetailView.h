#pragma once

#include "features/raid/widgets/RaidRewardsViewModel.h"
#include "ui/PopupWindowBase.h"
#include "ui/lists/EndlessList.h"

namespace Engine {
class Label;
}

namespace Gui {
class ItemIcon;
}

namespace Gui::RaidTop {

struct RaidTopViewModel;

// What damage points of one battle may bring.
class RaidDamageRewardHandler : public ScrollItemHandler {
    COMPONENT(RaidDamageRewardHandler)
public:
    void SetReward(const RaidRewardsViewModel& model);

private:
    Engine::Ref<Engine::Label> damage;
    std::vector<Engine::Ref<ItemIcon>> icons;
};

class RaidDamageRewardsListView : public Core::BaseBehaviour {
    COMPONENT(RaidDamageRewardsListView)
public:
    void SetRewards(const std::vector<RaidRewardsViewModel>& rewards);

private:
    Engine::Ref<EndlessList> m_list;
    std::vector<RaidRewardsViewModel> damageRewards;
};

// What the boss is like, when it comes, and what it leaves.
class RaidBossDetailView : public PopupWindowBase {
    COMPONENT(RaidBossDetailView)
public:
    void Initialize(const RaidTopViewModel& model);

private:
    Engine::Ref<Engine::Label> bossName, bossHp, givenDamage, appearanceTime, playersCount, challengedCount;
    std::vector<Engine::Ref<Engine::Label>> attributes;
    Engine::Ref<RaidDamageRewardsListView> damageRewards;
};

} // namespace Gui::RaidTop
