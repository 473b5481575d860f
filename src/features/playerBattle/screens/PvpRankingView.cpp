#include "features/playerBattle/screens/PvpRankingView.h"

#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "features/character/records/ReinforcementUserCharacterModel.h"
#include "features/deck/DeckModel.h"
#include "features/deck/widgets/SimpleDeckView.h"
#include "features/playerBattle/records/PlayerBattleUserModel.h"
#include "features/playerBattle/records/PlayerBattleUserModelUtils.h"
#include "features/playerBattle/screens/PvpContext.h"
#include "features/playerBattle/screens/PvpRankingFriendsView.h"
#include "features/playerBattle/screens/PvpService.h"
#include "features/playerBattle/screens/PvpTopView.h"
#include "features/playerBattle/screens/PvpView.h"
#include "features/playerBattle/widgets/RankingView.h"
#include "framework/ServerTimer.h"
#include "texts/PvpMessages.h"
#include "ui/AlertPopupManager.h"

namespace Gui::Pvp {

COMPONENT_TYPE(PvpRankingView, Core::BaseBehaviour, FIELD("ranking", m_rankingFrame),
               FIELD("aggregate", m_aggregateMessage), FIELD("friends", friendsView),
               FIELD("deckView", m_deckView));

using CoreManager::PlayerBattle::PlayerBattleRankingType;
using CoreManager::PlayerBattle::PlayerBattleUserModel;
using Engine::Format;

namespace {

std::string FormatPoints(int32_t points, bool hasPoints) {
    return Format(MessageConstants::PvpBattlePointFormat, hasPoints ? std::to_string(points) : "---");
}

std::vector<RankingRow> RowsOf(const PvpService::PlayerBattleManager::Users& users) {
    std::vector<RankingRow> rows;
    for (const auto& user : users) rows.push_back(PvpRankingView::RowOf(*user));
    return rows;
}

} // namespace

std::string PvpRankingView::PointsText(int32_t points) {
    const bool isRanked = PvpContext::View().BattleData().IsRanked();
    return Format("<size=17>{0}</size> {1}",
                  isRanked ? MessageConstants::PvpRankBattleRankingShortLabel
                           : MessageConstants::PvpNormalBattleRankingLabel,
                  FormatPoints(points, /*hasPoints=*/points >= 0));
}

RankingRow PvpRankingView::RowOf(const PlayerBattleUserModel& user) {
    RankingRow row;
    row.UserCd = user.UserCd;
    row.UserName = user.UserName;
    row.Rank = user.Ranking();
    row.Level = user.Level;
    row.LeaderCharacterId = user.LeaderCharacterId;
    row.Points = PointsText(user.TotalPoint);
    row.RankType = user.RankType;
    if (!PvpContext::View().BattleData().IsRanked())
        row.Detail = Format(MessageConstants::PvpMostWinsInARow, user.MaxConsecutiveWinCount);
    if (PvpContext::View().IsOpenToDate())
        row.NextPoints =
            "次の報酬まで " + FormatPoints(user.DiffRankUpPoint(), /*hasPoints=*/user.DiffRankUpPoint() >= 1);
    for (const auto& character : user.Characters) row.Party.push_back(character->MainMaster);
    return row;
}

void PvpRankingView::SetTabs() {
    // Returns a function that requests a list for its tab.
    const auto requestOf = [this](PlayerBattleRankingType type) {
        return [this, type](const RankingTab::RowsCallback& answer) {
            PvpService::GetRanking(PvpContext::View().AreaId(), type,
                                   IfAlive([answer](const auto& users) { answer(RowsOf(users)); }));
        };
    };
    const auto mayOpenMyRank = [this] {
        if (!m_isMyRankEnable) AlertPopupManager::Show(MessageConstants::PvpGetMyRankingNG);
        return m_isMyRankEnable;
    };
    const auto showFriends = [this](bool isShown) {
        friendsView->Host().SetActive(isShown);
        if (isShown) friendsView->Open();
    };
    m_rankingFrame->Initialize({.AddUnloadList = PvpContext::AddUnloadList,
                                .OpenDeck = [this](const RankingRow& row) { OpenDeck(row.UserCd); }},
                               {{.Ask = requestOf(PlayerBattleRankingType::NONE)},
                                {.Ask = requestOf(PlayerBattleRankingType::MYSELF),
                                 .ScrollsToPlayer = true,
                                 .MayOpen = mayOpenMyRank},
                                {.ShowPage = showFriends}});
}

void PvpRankingView::SetUp(bool isRanking) {
    PvpContext::View().Top().ActiveView(false);
    Host().SetActive(true);
    m_rankingFrame->Host().SetActive(isRanking);
    m_aggregateMessage->Host().Parent()->SetActive(!isRanking);
    PvpContext::View().SetHeaderInfo(MessageConstants::PvpRankingTitle, [this] { Close(); });
}

void PvpRankingView::OpenRanking(bool isMyRankEnable) {
    m_isMyRankEnable = isMyRankEnable;
    SetTabs();
    const bool isFinal = !PvpContext::View().IsOpenToDate();
    m_rankingFrame->Open([this] { SetUp(/*isRanking=*/true); }, isFinal);
}

void PvpRankingView::OpenAggregate() {
    SetUp(/*isRanking=*/false);
    const auto& contest = PvpContext::View().BattleData();
    const Engine::DateTime resultDate =
        Core::ServerTimer::Parse(contest.ToDate) + Engine::TimeSpan::OfSeconds(contest.AggregateTime);
    m_aggregateMessage->SetText(resultDate.ToString(MessageConstants::PvpAggregateMessage));
}

void PvpRankingView::OpenDeck(const std::string& userCd) const {
    const auto open = [self = Engine::Ref(this)](const User& user) {
        if (!self || !self->Host().IsActive()) return;
        const auto deck = CoreManager::PlayerBattle::PlayerBattleUserModelUtils::GetDeck(user);
        if (!deck) return;
        self->m_deckView->Open(*deck,
                               {.UserEquipments = user->Equipments,
                                .Proficiencies = user->Proficiencies,
                                .EquipSkills = user->EquipSkills},
                               PvpContext::AddUnloadList, MessageConstants::PvpDeck,
                               /*closeSound=*/Core::SeType::Click);
    };
    PvpService::GetUserProfile(PvpContext::View().AreaId(), userCd, /*isDetailProfile=*/true, open);
}

void PvpRankingView::Close() {
    if (m_deckView->Host().IsActive()) return m_deckView->Close();
    Host().SetActive(false);
    PvpContext::View().Top().Open();
}

} // namespace Gui::Pvp
