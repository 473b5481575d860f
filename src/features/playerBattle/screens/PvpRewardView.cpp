#include "features/playerBattle/screens/PvpRewardView.h"

#include "bundles/AssetBundleNameConst.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "features/item/widgets/ItemIcon.h"
#include "features/item/widgets/RewardTapAction.h"
#include "features/playerBattle/screens/PvpContext.h"
#include "features/playerBattle/screens/PvpTopView.h"
#include "features/playerBattle/screens/PvpView.h"
#include "features/playerBattle/widgets/PvpRankSelector.h"
#include "framework/sound/SeType.h"
#include "texts/PvpMessages.h"
#include "ui/buttons/UITabButtonController.h"

namespace Gui::Pvp {

COMPONENT_TYPE(PvpRewardListItemHandler, ScrollItemHandler, FIELD("rank", m_rank), FIELD("points", m_points),
               FIELD("rankIcon", m_rankIcon), FIELD("items", m_iconList));
COMPONENT_TYPE(PvpRewardView, Core::BaseBehaviour, FIELD("list", m_list), FIELD("note", m_note),
               FIELD("tabs", m_rankRewardListTabController));

using Engine::Format;
using MessageConstants::PvpBattlePointFormat;

void PvpRewardListItemHandler::SetRewardItemData(const RewardModel& reward) {
    m_rank->Host().SetActive(true);
    m_points->Host().SetActive(false);
    m_rankIcon->Host().SetActive(false);
    m_rank->SetRankRange(reward.StartRank, reward.EndRank);
    SetRewardIcons(reward.Items);
}

void PvpRewardListItemHandler::SetRankResultRewardItemData(const RewardModel& reward) {
    std::string points = reward.StartRank >= 0 ? Format(PvpBattlePointFormat, reward.StartRank) : "";
    points += "〜";
    if (reward.EndRank >= 1) points += "\n" + Format(PvpBattlePointFormat, reward.EndRank);
    SetRank(reward.RankType, points);
    SetRewardIcons(reward.Items);
}

void PvpRewardListItemHandler::SetRankAchieveRewardItemData(const AchieveRewardModel& reward) {
    const int32_t points = reward.RequirePoint();
    SetRank(reward.RankType,
            points < 1 ? Format(PvpBattlePointFormat, "---") : Format(PvpBattlePointFormat, points));
    SetRewardIcons(reward.Items);
}

void PvpRewardListItemHandler::SetRank(int32_t rankType, const std::string& points) {
    m_rank->Host().SetActive(false);
    m_points->Host().SetActive(true);
    m_points->SetText(points);
    m_rankIcon->Host().SetActive(true);
    m_rankPicture.Show(Format(AssetBundleNameConst::AssetName_PvpRankType, rankType),
                       PvpContext::AddUnloadList, IntoImage(m_rankIcon));
}

void PvpRewardListItemHandler::SetRewardIcons(const CoreManager::PlayerBattle::RewardSlots& items) {
    for (size_t i = 0; i < m_iconList.size(); ++i) {
        const auto& item = items.at(i);
        const Callback tapped = MakeRewardTapAction(
            item.ItemKind, item.ItemId, [](int32_t id) { PvpContext::View().OpenCharacterDetail(id); });
        m_iconList[i]->Host().SetActive(item.ItemId != 0 && tapped);
        if (item.ItemId != 0 && tapped)
            m_iconList[i]->SetItemImage(item.ItemKind, item.ItemId, item.ItemAmount, tapped);
    }
}

void PvpRewardView::OnCreated() {
    for (size_t tab = 0; tab < m_rankRewardListTabController->TabButtons().size(); ++tab)
        Listen(
            m_rankRewardListTabController->TabButtons()[tab], [this, tab] { UpdateScrollList(tab == 1); },
            Core::SeType::MenuSelect);
}

void PvpRewardView::Open() {
    Host().SetActive(true);
    PvpContext::View().SetHeaderInfo(MessageConstants::PvpRewardTitle, [this] { Close(); });
    m_rankRewardListTabController->Host().SetActive(PvpContext::View().BattleData().IsRanked());
    UpdateScrollList(false);
}

void PvpRewardView::UpdateScrollList(bool isAchievement) {
    m_isAchievement = isAchievement;
    const auto& tabs = m_rankRewardListTabController->TabButtons();
    m_rankRewardListTabController->OnClickTabButton(tabs.at(isAchievement ? 1 : 0)->Host().Name());
    m_note->SetText(isAchievement ? MessageConstants::PvpAchieveRewardNote : MessageConstants::PvpRewardNote);
    const auto& contest = PvpContext::View().BattleData();
    m_list->GoTo(0);
    m_list->Show<PvpRewardListItemHandler>(isAchievement ? contest.PlayerRankBattleAchieveRewards.size()
                                                         : contest.PlayerBattleRankRewards.size(),
                                           [this](auto& cell, size_t row) { ShowRow(cell, row); });
}

void PvpRewardView::ShowRow(PvpRewardListItemHandler& cell, size_t row) {
    const auto& contest = PvpContext::View().BattleData();
    if (m_isAchievement) {
        if (row < contest.PlayerRankBattleAchieveRewards.size())
            cell.SetRankAchieveRewardItemData(*contest.PlayerRankBattleAchieveRewards[row]);
    } else if (row < contest.PlayerBattleRankRewards.size()) {
        if (contest.IsRanked())
            cell.SetRankResultRewardItemData(*contest.PlayerBattleRankRewards[row]);
        else
            cell.SetRewardItemData(*contest.PlayerBattleRankRewards[row]);
    }
}

void PvpRewardView::Close() {
    Host().SetActive(false);
    PvpContext::View().Top().Open();
}

} // namespace Gui::Pvp
