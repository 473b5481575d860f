#include "features/raid/screens/top/RaidBossDetailView.h"

#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "features/item/widgets/ItemIcon.h"
#include "features/quest/widgets/DamageRate.h"
#include "features/raid/screens/top/RaidTopContext.h"
#include "framework/ServerTimer.h"
#include "texts/RaidMessages.h"
#include "ui/NumberStringUtils.h"

namespace Gui::RaidTop {

COMPONENT_TYPE(RaidDamageRewardHandler, ScrollItemHandler, FIELD("damage", damage), FIELD("icons", icons));
COMPONENT_TYPE(RaidDamageRewardsListView, Core::BaseBehaviour, FIELD("list", m_list));
COMPONENT_TYPE(RaidBossDetailView, PopupWindowBase, FIELD("name", bossName), FIELD("hp", bossHp),
               FIELD("damage", givenDamage), FIELD("time", appearanceTime), FIELD("players", playersCount),
               FIELD("battles", challengedCount), FIELD("attributes", attributes),
               FIELD("rewards", damageRewards));

using Engine::Format;

void RaidDamageRewardHandler::SetReward(const RaidRewardsViewModel& model) {
    damage->SetText(
        Format(MessageConstants::RaidDamagePtFrom, NumberStringUtils::ToLargeDisplayString(model.StartRank)));
    for (size_t i = 0; i < icons.size(); ++i) {
        icons[i]->Host().SetActive(i < model.Rewards.size());
        if (i >= model.Rewards.size()) continue;
        const CommonItemModel& reward = model.Rewards[i];
        icons[i]->SetItemImage(reward.ItemType, reward.MasterId, reward.Count, [reward] {
            RaidTopContext::RaiseEvent(RaidTopEvents::OpenItemDetail, reward);
        });
    }
}

void RaidDamageRewardsListView::SetRewards(const std::vector<RaidRewardsViewModel>& rewards) {
    damageRewards = rewards;
    m_list->Show<RaidDamageRewardHandler>(
        rewards.size(), [this](auto& cell, size_t row) { cell.SetReward(damageRewards[row]); });
}

void RaidBossDetailView::Initialize(const RaidTopViewModel& model) {
    const RaidBossViewModel& boss = model.CurrentBoss;
    const auto toHoursAndMinutes = [](const std::string& time) {
        return time.empty() ? "" : Core::ServerTimer::GetStringDateSpecifiedFormat(time, "HHmmss", "HH:mm");
    };
    bossName->SetText(boss.BossName);
    bossHp->SetText(Format("{0} / {1}", boss.RemainHP, boss.MaxHP));
    givenDamage->SetText(std::to_string(boss.CumulativeDamage));
    appearanceTime->SetText(
        Format("{0} 〜 {1}", toHoursAndMinutes(boss.AppearanceTime), toHoursAndMinutes(boss.EndTime)));
    playersCount->SetText(std::to_string(boss.ActiveUsersCount));
    challengedCount->SetText(std::to_string(boss.ChallengedCount));
    for (size_t i = 0; i < std::min(attributes.size(), boss.AttributeValues.size()); ++i)
        Quest::ShowDamageRate(*attributes[i], boss.AttributeValues.at(i));
    damageRewards->SetRewards(model.BattleRewards);
}

} // namespace Gui::RaidTop
