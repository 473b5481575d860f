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

namespace {

constexpr size_t RankTab = 0, AchievementTab = 1;

} // namespace

void PvpRewardListItemHandler::SetRewardItemData(const RewardModel& reward) {
    m_rank->Host().SetActive(true);
    m_points->Host().SetActive(false);
    m_rankIcon->Host().SetActive(false);
    m_rank->SetRankRange(reward.StartRank, reward.EndRank);
    SetRewardIcons(reward.Items);
}

void PvpRewardListItemHandler::SetRankResultRewardItemData(const RewardModel& reward) {
    // In a ranked contest, StartRank and EndRank are points.
    std::string pointRange = reward.StartRank >= 0 ? Format(PvpBattlePointFormat, reward.StartRank) : "";
    pointRange += "〜";
    if (reward.EndRank >= 1) pointRange += "\n" + Format(PvpBattlePointFormat, reward.EndRank);
    SetRank(reward.RankType, pointRange);
    SetRewardIcons(reward.Items);
}

void PvpRewardListItemHandler::SetRankAchieveRewardItemData(const AchieveRewardModel& reward) {
    const std::string points = reward.RequirePoint() < 1 ? "---" : std::to_string(reward.RequirePoint());
    SetRank(reward.RankType, Format(PvpBattlePointFormat, points));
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
    const auto openCharacter = [](int32_t id) { PvpContext::View().OpenCharacterDetail(id); };
    for (size_t i = 0; i < m_iconList.size(); ++i) {
        const auto& item = items.at(i);
        const Callback tapAction = MakeRewardTapAction(item.ItemKind, item.ItemId, openCharacter);
        const bool isShown = item.ItemId != 0 && tapAction; // without an action, the item is unknown
        m_iconList[i]->Host().SetActive(isShown);
        if (isShown) m_iconList[i]->SetItemImage(item.ItemKind, item.ItemId, item.ItemAmount, tapAction);
    }
}

void PvpRewardView::OnCreated() {
    const auto& tabs = m_rankRewardListTabController->TabButtons();
    for (size_t tab = 0; tab < tabs.size(); ++tab)
        Listen(tabs[tab], Core::SeType::MenuSelect,
               [this, tab] { UpdateScrollList(/*isAchievement=*/tab == AchievementTab); });
}

void PvpRewardView::Open() {
    Host().SetActive(true);
    PvpContext::View().SetHeaderInfo(MessageConstants::PvpRewardTitle, [this] { Close(); });
    m_rankRewardListTabController->Host().SetActive(PvpContext::View().BattleData().IsRanked());
    UpdateScrollList(/*isAchievement=*/false);
}

void PvpRewardView::UpdateScrollList(bool isAchievement) {
    m_isAchievement = isAchievement;
    const auto& tabs = m_rankRewardListTabController->TabButtons();
    m_rankRewardListTabController->OnClickTabButton(
        tabs.at(isAchievement ? AchievementTab : RankTab)->Host().Name());
    m_note->SetText(isAchievement ? MessageConstants::PvpAchieveRewardNote : MessageConstants::PvpRewardNote);

    const auto& contest = PvpContext::View().BattleData();
    const size_t rows = isAchievement ? contest.PlayerRankBattleAchieveRewards.size()
                                      : contest.PlayerBattleRankRewards.size();
    m_list->GoTo(0);
    m_list->Show<PvpRewardListItemHandler>(rows, [this](auto& cell, size_t row) { ShowRow(cell, row); });
}

void PvpRewardView::ShowRow(PvpRewardListItemHandler& cell, size_t row) {
    const auto& contest = PvpContext::View().BattleData();
    if (m_isAchievement)
        cell.SetRankAchieveRewardItemData(*contest.PlayerRankBattleAchieveRewards.at(row));
    else if (contest.IsRanked())
        cell.SetRankResultRewardItemData(*contest.PlayerBattleRankRewards.at(row));
    else
        cell.SetRewardItemData(*contest.PlayerBattleRankRewards.at(row));
}

void PvpRewardView::Close() {
    Host().SetActive(false);
    PvpContext::View().Top().Open();
}

} // namespace Gui::Pvp
