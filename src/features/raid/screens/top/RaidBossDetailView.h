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

// A row with the possible rewards for the damage points of one battle.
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

// Describes the boss: its HP and weaknesses, the hours in which it appears, and its rewards.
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
