#pragma once

#include "features/item/widgets/CommonItemModel.h"
#include "ui/PopupWindowBase.h"

namespace Engine {
class Label;
}
namespace CoreManager::Battle {
struct BattleDropRewardModel;
}
namespace CoreManager::Raid {
struct RaidRewardModel;
}

namespace Gui {
class ItemIcon;
class PvpRankSelector;
} // namespace Gui

namespace Gui::RaidTop {

// Shows rewards that the player has received, as many as there are icons.
class RaidRewardReceivedPopup : public PopupWindowBase {
    COMPONENT(RaidRewardReceivedPopup)
protected:
    void Initialize(const std::vector<CommonItemModel>& rewards);

private:
    std::vector<Engine::Ref<ItemIcon>> icons;
};

// For the player's place in the ranking of a defeated boss.
class RaidRankingRewardsPopup : public RaidRewardReceivedPopup {
    COMPONENT(RaidRankingRewardsPopup)
public:
    void Initialize(const std::vector<Engine::Ptr<CoreManager::Raid::RaidRewardModel>>& rewards,
                    int32_t rank);

private:
    Engine::Ref<PvpRankSelector> rankSelector;
};

// For the damage points of the battle that has just ended.
class RaidDamageRewardsPopup : public RaidRewardReceivedPopup {
    COMPONENT(RaidDamageRewardsPopup)
public:
    void Initialize(const std::vector<Engine::Ptr<CoreManager::Battle::BattleDropRewardModel>>& rewards,
                    int32_t point);

private:
    Engine::Ref<Engine::Label> damagePoint;
};

} // namespace Gui::RaidTop
