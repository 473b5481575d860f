#include "features/raid/screens/top/RaidReceivedPopups.h"

#include "battle/records/BattleResultModel.h"
#include "engine/draw/Label.h"
#include "features/item/widgets/ItemIcon.h"
#include "features/playerBattle/widgets/PvpRankSelector.h"
#include "features/raid/records/RaidStatusModel.h"

namespace Gui::RaidTop {

COMPONENT_TYPE(RaidRewardReceivedPopup, PopupWindowBase, FIELD("icons", icons));
COMPONENT_TYPE(RaidRankingRewardsPopup, RaidRewardReceivedPopup, FIELD("rank", rankSelector));
COMPONENT_TYPE(RaidDamageRewardsPopup, RaidRewardReceivedPopup, FIELD("points", damagePoint));

void RaidRewardReceivedPopup::Initialize(const std::vector<CommonItemModel>& rewards) {
    for (size_t i = 0; i < icons.size(); ++i) {
        icons[i]->Host().SetActive(i < rewards.size());
        if (i < rewards.size())
            icons[i]->SetItemImage(rewards[i].ItemType, rewards[i].MasterId, rewards[i].Count);
    }
}

void RaidRankingRewardsPopup::Initialize(
    const std::vector<Engine::Ptr<CoreManager::Raid::RaidRewardModel>>& rewards, int32_t rank) {
    std::vector<CommonItemModel> items;
    for (const auto& reward : rewards) items.emplace_back(reward->ItemKind, reward->MasterId, reward->Count);
    RaidRewardReceivedPopup::Initialize(items);
    rankSelector->SetRank(rank);
}

void RaidDamageRewardsPopup::Initialize(
    const std::vector<Engine::Ptr<CoreManager::Battle::BattleDropRewardModel>>& rewards, int32_t point) {
    std::vector<CommonItemModel> items;
    for (const auto& reward : rewards) items.emplace_back(reward->ItemKind, reward->ItemId, reward->Count);
    RaidRewardReceivedPopup::Initialize(items);
    damagePoint->SetText(std::to_string(point));
}

} // namespace Gui::RaidTop
