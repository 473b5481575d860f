#include "features/playerBattle/screens/PvpRankingView.h"

#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "features/character/records/ReinforcementUserCharacterModel.h"
#include "features/deck/DeckModel.h"
#include "features/deck/widgets/SimpleDeckView.h"
#include "features/playerBattle/PlayerBattleUserModelUtils.h"
#include "features/playerBattle/records/PlayerBattleUserModel.h"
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

std::string PvpRankingView::PointsText(int32_t points) {
    using namespace MessageConstants;
    return Format("<size=17>{0}</size> {1}",
                  PvpContext::View().BattleData().IsRanked() ? PvpRankBattleRankingShortLabel
                                                             : PvpNormalBattleRankingLabel,
                  points < 0 ? Format(PvpBattlePointFormat, "---") : Format(PvpBattlePointFormat, points));
}

RankingRow PvpRankingView::RowOf(const PlayerBattleUserModel& user) {
    using namespace MessageConstants;
    RankingRow row;
    row.UserCd = user.UserCd;
    row.UserName = user.UserName;
    row.Rank = user.Ranking();
    row.Level = user.Level;
    row.LeaderCharacterId = user.LeaderCharacterId;
    row.Points = PointsText(user.TotalPoint);
    row.RankType = user.RankType;
    if (!PvpContext::View().BattleData().IsRanked())
        row.Detail = Format(PvpWins, user.MaxConsecutiveWinCount);
    if (PvpContext::View().IsOpenToDate())
        row.NextPoints = "次の報酬まで " + (user.DiffRankUpPoint() < 1
                                                ? Format(PvpBattlePointFormat, "---")
                                                : Format(PvpBattlePointFormat, user.DiffRankUpPoint()));
    for (const auto& character : user.Characters) row.Party.push_back(character->MainMaster);
    return row;
}

void PvpRankingView::SetTabs() {
    const auto ask = [this](PlayerBattleRankingType type) {
        return [this, type](RankingTab::RowsCallback answer) {
            PvpService::GetRanking(PvpContext::View().AreaId(), type,
                                   IfAlive([answer = std::move(answer)](const auto& users) {
                                       std::vector<RankingRow> rows;
                                       for (const auto& user : users) rows.push_back(RowOf(*user));
                                       answer(std::move(rows));
                                   }));
        };
    };
    m_rankingFrame->Initialize({.AddUnloadList = PvpContext::AddUnloadList,
                                .OpenDeck = [this](const RankingRow& row) { OpenDeck(row.UserCd); }},
                               {{.Ask = ask(PlayerBattleRankingType::NONE)},
                                {.Ask = ask(PlayerBattleRankingType::MYSELF),
                                 .ScrollsToPlayer = true,
                                 .MayOpen =
                                     [this] {
                                         if (!m_isMyRankEnable)
                                             AlertPopupManager::Show(MessageConstants::PvpGetMyRankingNG);
                                         return m_isMyRankEnable;
                                     }},
                                {.ShowPage = [this](bool isShown) {
                                    friendsView->Host().SetActive(isShown);
                                    if (isShown) friendsView->Open();
                                }}});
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
    m_rankingFrame->Open([this] { SetUp(true); }, !PvpContext::View().IsOpenToDate());
}

void PvpRankingView::OpenAggregate() {
    SetUp(false);
    const auto& contest = PvpContext::View().BattleData();
    const Engine::DateTime known =
        Core::ServerTimer::Parse(contest.ToDate) + Engine::TimeSpan::OfSeconds(contest.AggregateTime);
    m_aggregateMessage->SetText(known.ToString(MessageConstants::PvpAggregateMessage));
}

void PvpRankingView::OpenDeck(const std::string& userCd) const {
    PvpService::GetUserProfile(
        PvpContext::View().AreaId(), userCd, true, [self = Engine::Ref(this)](const User& user) {
            if (!self || !self->Host().IsActive()) return;
            const auto deck = CoreManager::PlayerBattle::PlayerBattleUserModelUtils::GetDeck(user);
            if (deck)
                self->m_deckView->Open(*deck,
                                       {.UserEquipments = user->Equipments,
                                        .Proficiencies = user->Proficiencies,
                                        .EquipSkills = user->EquipSkills},
                                       PvpContext::AddUnloadList, MessageConstants::PvpDeck,
                                       Core::SeType::Click);
        });
}

void PvpRankingView::Close() {
    if (m_deckView->Host().IsActive()) return m_deckView->Close();
    Host().SetActive(false);
    PvpContext::View().Top().Open();
}

} // namespace Gui::Pvp
