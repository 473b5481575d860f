#include "features/quest/screens/event/QuestBossRankingView.h"

#include "engine/stage/SceneObject.h"
#include "engine/text/Format.h"
#include "features/deck/widgets/SimpleDeckView.h"
#include "features/playerBattle/widgets/RankingView.h"
#include "features/quest/screens/QuestContext.h"
#include "features/quest/screens/QuestService.h"
#include "features/quest/screens/QuestView.h"
#include "features/quest/screens/special/DailyQuestView.h"
#include "texts/PvpMessages.h"
#include "texts/QuestMessages.h"
#include "ui/AlertPopupManager.h"

namespace Gui::Quest {

COMPONENT_TYPE(QuestBossRankingView, Core::BaseBehaviour, FIELD("ranking", m_ranking),
               FIELD("deckView", m_deckView));

using CoreManager::BossBattle::BossBattleRankingType;
using Engine::Format;

namespace {

std::vector<RankingRow> RowsOf(const CoreManager::BossBattle::BossBattleManager::RankingUsers& users) {
    std::vector<RankingRow> rows;
    for (const auto& user : users) {
        RankingRow& row = rows.emplace_back();
        row.UserCd = user->UserCd;
        row.UserName = user->UserName;
        row.Rank = user->Ranking;
        row.Level = user->Level;
        row.LeaderCharacterId = user->LeaderCharacterId;
        row.Points = Format(MessageConstants::PvpBattlePointFormat, user->TotalPoint);
        row.Detail = "討伐 " + Format(MessageConstants::BossBattleRankingWinCount, user->TotalClearCount);
        for (const auto& member : user->LastSortieCharacters) row.Party.push_back(member->MainMaster);
    }
    return rows;
}

} // namespace

void QuestBossRankingView::SetTabs() {
    const auto requestFor = [this](BossBattleRankingType type) {
        return [this, type](RankingTab::RowsCallback answer) {
            QuestService::GetRanking(
                m_areaId, type, [answer = std::move(answer)](const auto& users) { answer(RowsOf(users)); });
        };
    };
    const auto checkHasRank = [this] {
        if (!m_isMyRankEnable) AlertPopupManager::Show(MessageConstants::BossBattleGetMyRankingNG);
        return m_isMyRankEnable;
    };
    const RankingTab best{.Ask = requestFor(BossBattleRankingType::NONE)};
    const RankingTab nearPlayer{
        .Ask = requestFor(BossBattleRankingType::MYSELF), .ScrollsToPlayer = true, .MayOpen = checkHasRank};
    m_ranking->Initialize({.AddUnloadList = QuestContext::AddUnloadList,
                           .OpenDeck = [this](const RankingRow& row) { OpenDeck(row.UserCd); }},
                          {best, nearPlayer});
}

void QuestBossRankingView::OpenRanking(int32_t areaId, bool isMyRankEnable) {
    if (m_areaId != areaId) m_ranking->Forget(); // the lists of the other event
    m_areaId = areaId;
    m_isMyRankEnable = isMyRankEnable;
    SetTabs();
    m_ranking->Open([this] {
        QuestContext::View().SpecialList().Host().SetActive(false);
        Host().SetActive(true);
        QuestContext::View().SetHeaderInfo(MessageConstants::PvpRankingTitle, [this] { Close(); });
    });
}

void QuestBossRankingView::OpenDeck(const std::string& userCd) {
    using Profile = Engine::Ptr<CoreManager::BossBattle::BossBattleUserDetailModel>;
    QuestService::GetUserProfile(m_areaId, userCd, [self = Engine::Ref(this)](const Profile& profile) {
        if (!self || !self->Host().IsActive()) return;
        self->m_deckView->Open(*profile->Deck,
                               {.UserEquipments = profile->UserEquipments,
                                .Proficiencies = profile->UserProficiencies,
                                .EquipSkills = profile->UserEquipSkills},
                               QuestContext::AddUnloadList);
    });
}

void QuestBossRankingView::Close() {
    if (m_deckView->Host().IsActive()) return m_deckView->Close();
    Host().SetActive(false);
    QuestContext::View().SpecialList().ReturnToDailyQuest();
}

} // namespace Gui::Quest
