#include "features/raid/screens/top/RaidRankingView.h"

#include "bundles/AssetBundleUtils.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "engine/widgets/Toggle.h"
#include "features/playerBattle/widgets/PvpRankSelector.h"
#include "features/raid/screens/top/RaidTopContext.h"
#include "framework/ComponentUtils.h"
#include "framework/EventSystemUtils.h"
#include "texts/QuestMessages.h"

namespace Gui::RaidTop {

COMPONENT_TYPE(RaidRankingListItem, ScrollItemHandler, FIELD("name", userName), FIELD("level", userLevel),
               FIELD("damage", givenDamage), FIELD("battles", challengedCount),
               FIELD("icon", leaderCharacterIcon), FIELD("rank", rank), OPTIONAL_FIELD("me", me));
COMPONENT_TYPE(RaidRankingListView, Core::BaseBehaviour, FIELD("list", m_list), FIELD("loading", loading),
               FIELD("empty", noRankingMessage));
COMPONENT_TYPE(RaidRankingView, PopupWindowBase, FIELD("ranking", listView), FIELD("tabs", m_toggles));

using CoreManager::Raid::RaidRankingModel;
using Engine::Format;

void RaidRankingListItem::SetData(const User& user, bool isMe) {
    const auto [bundle, asset] =
        AssetBundleUtils::NamesOf(Core::ItemType::Character, user->LeaderCharacterId);
    m_face.ShowFrom(bundle, asset, RaidTopContext::AddUnloadList, IntoImage(leaderCharacterIcon));
    userName->SetText(user->UserName);
    userLevel->SetText(Format("Lv{0}", user->Level));
    givenDamage->SetText(std::to_string(user->RaidDamagePoint));
    challengedCount->SetText(Format(MessageConstants::BossBattleRankingWinCount, user->BossChallengedCount));
    rank->SetRank(user->Rank + 1); // Rank counts from 0
    Core::ComponentUtils::SafeSetActive(me, isMe);
}

void RaidRankingListView::ActivateLoading() {
    loading->SetActive(true);
    noRankingMessage->SetActive(false);
    m_list->Host().SetActive(false);
}

void RaidRankingListView::StopLoading() {
    loading->SetActive(false);
}

void RaidRankingListView::SetRanking(const Users& ranking, int32_t maxLength, int32_t markedRank) {
    StopLoading();
    noRankingMessage->SetActive(ranking.empty());
    m_list->Host().SetActive(!ranking.empty());
    rankingUsers = ranking;
    if (ranking.empty()) return;
    m_myRank = markedRank;
    const auto count = static_cast<int32_t>(ranking.size());
    const int32_t shown = maxLength < 1 ? count : std::min(count, maxLength);
    m_list->GoTo(0);
    m_list->Show<RaidRankingListItem>(static_cast<size_t>(shown),
                                      [this](auto& cell, size_t row) { ShowRow(cell, row); });

    constexpr int64_t firstOutOfSight = 4; // the list has room for four rows
    const auto marked = std::ranges::find(ranking, markedRank, [](const auto& user) { return user->Rank; });
    const int64_t row = marked - ranking.begin(); // past the last one if nobody has this rank
    if (row >= firstOutOfSight && row < shown) m_list->GlideTo(static_cast<int32_t>(row));
}

void RaidRankingListView::ShowRow(RaidRankingListItem& cell, size_t row) {
    const auto& user = rankingUsers[row];
    cell.SetData(user, user->Rank == m_myRank);
}

void RaidRankingView::Initialize(RaidTopContext& context) {
    context.Events.Subscribe<RankingModel>(RaidTopEvents::OnGetRangeRanking, this,
                                           [this](const RankingModel& model) { OnGetRanking(model); });
    for (int tab = Top; tab < Tabs; ++tab)
        m_toggles.at(static_cast<size_t>(tab))->Changed.Add(this, [this, tab](bool isOn) {
            if (isOn) Choose(static_cast<Tab>(tab));
        });
}

void RaidRankingView::Open(int32_t rank, const RaidBossViewModel& boss,
                           const std::optional<RaidBossViewModel>& lastBoss) {
    // Compares only which boss it is, as its HP changes all the time.
    const CoreManager::Raid::RaidBossStage &knownBoss = currentBoss, &newBoss = boss;
    if (knownBoss != newBoss || myRank != rank) m_rankings = {}; // loads them again
    myRank = rank;
    currentBoss = boss;
    prevBoss = lastBoss;
    m_toggles.at(Previous)->Host().SetActive(prevBoss.has_value());
    m_toggles.at(Self)->Host().SetActive(myRank >= 0);
    PopupWindowBase::Open();
    if (!m_toggles.at(Top)->IsOn())
        m_toggles.at(Top)->SetOn(true); // its listener calls Choose
    else if (!m_rankings.at(Top))       // if already loaded, it is still shown
        Choose(Top);
}

void RaidRankingView::Choose(Tab tab) {
    if (m_rankings.at(tab)) return Show(tab);
    constexpr int32_t firstPlace = 0, placesBelowFirst = 19, placesAroundPlayer = 10;
    const CoreManager::Raid::RaidBossStage& boss = tab == Previous ? *prevBoss : currentBoss;
    if (tab == Self)
        req = {boss, myRank, placesAroundPlayer};
    else
        req = {boss, firstPlace, placesBelowFirst};
    m_requestedTab = tab;
    listView->ActivateLoading();
    m_input = InputLock::Take();
    RaidTopContext::RaiseEvent(RaidTopEvents::GetRangeRanking, req);
}

void RaidRankingView::OnGetRanking(const RankingModel& model) {
    m_input.Release();
    m_rankings.at(m_requestedTab) = model;
    if (!model) return Close(); // refused by the server: there is nothing to show
    int32_t rank = req.FirstRank();
    for (const auto& user : model->Ranking) user->Rank = rank++;
    Show(m_requestedTab);
}

void RaidRankingView::Show(Tab tab) {
    constexpr int32_t maxRows = 20, nobody = -1;
    listView->SetRanking(m_rankings.at(tab)->Ranking, maxRows, tab == Self ? myRank : nobody);
}

} // namespace Gui::RaidTop
