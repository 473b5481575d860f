#include "features/quest/screens/confirm/StageConfirm.h"

#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/quest/screens/QuestChecks.h"
#include "features/quest/screens/QuestContext.h"
#include "features/quest/screens/QuestView.h"
#include "features/quest/screens/StaminaCostView.h"
#include "features/quest/screens/confirm/StageDeckFormation.h"
#include "features/quest/screens/map/NormalStageView.h"
#include "features/quest/widgets/StageRewardItemHandler.h"
#include "framework/EventSystemUtils.h"
#include "framework/StringReplaceUtils.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"
#include "texts/QuestMessages.h"
#include "ui/HyphenationJpnUtils.h"

namespace Gui::Quest {

COMPONENT_TYPE(StageConfirm, Core::BaseBehaviour, FIELD("window", m_questConfirmWindow),
               FIELD("name", m_questName), FIELD("description", m_questDescription),
               FIELD("difficulty", m_difficulty), FIELD("playsLeft", m_remainderCount), FIELD("cost", m_cost),
               FIELD("rewards", m_rewardItemHandlers), FIELD("next", m_nextStepButton));

using CoreManager::Quest::QuestDataModel;

void StageConfirm::OnCreated() {
    UiEventExtensions::AddListenerCheckEventSystem(m_nextStepButton->Clicked, this,
                                                   [this] { OnClickNextStep(); });
}

void StageConfirm::OpenQuestConfirm(const Engine::Ptr<CoreManager::Quest::UserQuestModel>& quest) {
    const QuestDataModel& row = *quest->Mst_QuestData;
    Host().SetActive(true);
    m_questName->SetText(row.QuestName);
    m_questDescription->SetText(HyphenationJpnUtils::GetText(
        Core::StringReplaceUtils::ReplaceCRLFtoLF(row.Description), *m_questDescription));
    m_difficulty->SetText(
        Engine::Format(MessageConstants::QuestDifficulty,
                       QuestLists::Manager().GetQuestDifficulty(quest->Mst_QuestAreaData->Difficulty)));
    RefreshQuestConfirm(quest->QuestId);
    QuestContext::ShowRewards(m_rewardItemHandlers, row);
    m_cost->Show(row);
    QuestContext::View().SetHeaderInfo(quest->Mst_QuestAreaData->AreaName, [this] { CloseConfirmWindow(); });
    OpenPopupWindow(*m_questConfirmWindow);
}

void StageConfirm::RefreshQuestConfirm(int32_t questId) {
    m_userQuestData = QuestLists::Manager().GetUserQuestData(questId);
    const int32_t limit = m_userQuestData->Mst_QuestData->MaxPlayInDay; // 0 for none
    m_remainderCount->SetText(limit == 0 ? ""
                                         : Engine::Format(MessageConstants::QuestRemainderCount,
                                                          limit - m_userQuestData->TodayClearCount, limit));
    m_nextStepButton->SetInteractable(m_userQuestData->CanPlayMoreOfToday());
}

void StageConfirm::OpenQuestConfirmFromOtherScene(
    const Engine::Ptr<CoreManager::Quest::UserQuestModel>& quest) {
    m_isFromOtherScene = true;
    OpenQuestConfirm(quest);
}

void StageConfirm::OnClickNextStep() {
    Core::Sound::SoundManager::Instance()->PlaySe(Core::SeType::Click);
    if (!QuestChecks::HaveEnoughStamina(*m_userQuestData)) return QuestChecks::OfferStamina();
    Host().SetActive(false);
    QuestContext::View().DeckFormation().OpenDeckFormation(m_userQuestData, Core::QuestCategory::Normal);
}

void StageConfirm::CloseConfirmWindow() {
    Host().SetActive(false);
    const bool isFromOtherScene = std::exchange(m_isFromOtherScene, false);
    if (isFromOtherScene && QuestView::HasScreenToReturnTo()) return QuestContext::View().Leave();
    QuestContext::View().Map().ShowHeader();
    QuestContext::View().Map().ShowNavigator();
}

} // namespace Gui::Quest
