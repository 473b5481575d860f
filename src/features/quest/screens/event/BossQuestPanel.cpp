#include "features/quest/screens/event/BossQuestPanel.h"

#include "battle/session/BossBattleManager.h"
#include "battle/units/CharacterLoadUtils.h"
#include "engine/widgets/Button.h"
#include "features/character/records/CharacterMainMasterModel.h"
#include "features/character/widgets/StandingCharacter.h"
#include "features/enemy/EnemyManager.h"
#include "features/quest/screens/QuestCommand.h"
#include "features/quest/screens/QuestContext.h"
#include "features/quest/screens/QuestService.h"
#include "features/quest/screens/QuestView.h"
#include "features/quest/screens/StaminaCostView.h"
#include "features/quest/screens/event/QuestBossDetailView.h"
#include "features/quest/screens/event/QuestBossRankingView.h"
#include "features/quest/screens/event/QuestBossStatusView.h"
#include "features/quest/screens/event/QuestBossTrendView.h"
#include "features/quest/screens/special/DailyQuestSortieHandler.h"
#include "features/quest/screens/special/DailyQuestView.h"
#include "features/tips/widgets/TipsUtils.h"
#include "framework/LibraryManager.h"
#include "framework/sound/SeType.h"

namespace Gui::Quest {

COMPONENT_TYPE(BossQuestPanel, Core::BaseBehaviour, FIELD("status", m_bossStatusView), FIELD("cost", m_cost),
               FIELD("tickets", m_bossEventSortieHandler), FIELD("boss", m_bossRigObj),
               FIELD("place", rigParent), FIELD("info", m_bossInfoButton),
               FIELD("ranking", m_bossQuestRankingButton), FIELD("trend", m_bossQuestTrendButton),
               FIELD("tips", m_bossQuestTipsButton), FIELD("exchange", m_exchangeButton),
               FIELD("mission", m_missionButton), FIELD("present", m_presentButton));

using CoreManager::BossBattle::BossBattleManager;
using CoreManager::Quest::QuestDataModel;

namespace {

// In a boss event, the recommended character is the boss. Returns null if it isn't in the master data.
auto FindBoss(const QuestDataModel& quest) {
    return Core::Library<CoreManager::Enemy::EnemyManager>()->GetEnemyBy(quest.RecommendCharacterId);
}

} // namespace

void BossQuestPanel::OnCreated() {
    Listen(m_bossInfoButton, [this] { QuestContext::View().BossDetail().Open(*m_quest); });
    Listen(m_bossQuestRankingButton, [this] { OpenRanking(); });
    Listen(m_bossQuestTrendButton, [this] { OpenTrend(); });
    Listen(m_bossQuestTipsButton, Core::SeType::None,
           [] { TipsUtils::OpenHelpTips(TipsUtils::TipsType::BOSS_EVENT_QUEST); });
    Listen(m_exchangeButton, [this] { QuestCommand::GotoExchange(m_quest->Mst_QuestAreaData->ShopId); });
    Listen(m_missionButton, [] { QuestCommand::GotoMission(); });
    Listen(m_presentButton, [] { QuestCommand::GotoPresent(); });
}

void BossQuestPanel::OnEnabled() {
    if (m_quest) m_bossEventSortieHandler->SetItemData(*m_quest->Mst_QuestData);
}

void BossQuestPanel::Show(const Quest& quest) {
    m_quest = quest;
    const CoreManager::Quest::QuestAreaModel& area = *quest->Mst_QuestAreaData;
    Host().SetActive(true);
    m_cost->Show(*quest->Mst_QuestData);
    m_bossEventSortieHandler->SetItemData(*quest->Mst_QuestData);
    m_exchangeButton->Host().SetActive(area.ShopId > 0);
    m_missionButton->Host().SetActive(area.MissionBaseId > 0);
    m_bossQuestTipsButton->Host().SetActive(TipsUtils::IsOpenAbleTips(TipsUtils::TipsType::BOSS_EVENT_QUEST));
    ShowBoss();
    ShowStatus();
}

void BossQuestPanel::ShowBoss() {
    rigParent->SetAnchoredPosition(m_quest->Mst_QuestData->Position());
    const auto boss = FindBoss(*m_quest->Mst_QuestData);
    if (boss)
        m_bossRigObj->Host().SetLocalScale(Battle::CharacterLoadUtils::GetBossScale(boss->CharacterBaseId));
    m_bossRigObj->Show(boss ? boss->CharacterAssetname : 0, QuestContext::AddUnloadList);
}

void BossQuestPanel::ShowStatus() {
    const QuestDataModel& row = *m_quest->Mst_QuestData;
    const auto boss = FindBoss(row);
    const auto received = Core::Library<BossBattleManager>()->GetBossBattleData(row.AreaId);
    const CoreManager::BossBattle::BossBattleDataModel undamaged; // shown if nothing was received
    const auto& status = received ? *received : undamaged;
    m_bossStatusView->SetModel(status.GetHpGauge(row.QuestId, row.Wave, row.RecommendCharacterId),
                               status.GetHpGaugeToString(row.QuestId, row.Wave, row.RecommendCharacterId),
                               boss ? boss->CharacterName : "");
}

void BossQuestPanel::OpenRanking() {
    const QuestView& view = QuestContext::View();
    view.BossRanking().OpenRanking(m_quest->Mst_QuestData->AreaId, view.SpecialList().IsAnyClear());
}

void BossQuestPanel::OpenTrend() {
    QuestService::GetDeckSummary(m_quest->Mst_QuestData->AreaId,
                                 IfAlive([] { QuestContext::View().BossTrend().Open(); }));
}

} // namespace Gui::Quest
