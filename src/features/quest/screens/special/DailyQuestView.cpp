#include "features/quest/screens/special/DailyQuestView.h"

#include "bundles/AssetBundleNameConst.h"
#include "engine/draw/Image.h"
#include "engine/draw/OpacityGroup.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/character/widgets/StandingCharacter.h"
#include "features/quest/screens/QuestBackgroundController.h"
#include "features/quest/screens/QuestChecks.h"
#include "features/quest/screens/QuestContext.h"
#include "features/quest/screens/QuestSceneOpener.h"
#include "features/quest/screens/QuestStories.h"
#include "features/quest/screens/QuestView.h"
#include "features/quest/screens/confirm/StageDeckFormation.h"
#include "features/quest/screens/event/BossQuestPanel.h"
#include "features/quest/screens/special/DailyQuestInfoView.h"
#include "framework/DataManager.h"
#include "framework/DataTransferKeys.h"
#include "framework/ServerTimer.h"
#include "player/UserManager.h"
#include "texts/QuestMessages.h"
#include "ui/AlertPopupManager.h"
#include "ui/effects/Afterglow.h"

#include <algorithm>

namespace Gui::Quest {

COMPONENT_TYPE(DailyQuestView, Core::BaseBehaviour, FIELD("list", m_list), FIELD("row", m_scrollNormalItemRC),
               FIELD("bossRow", m_scrollBossItemRC), FIELD("empty", m_emptyQuestAlertMessage),
               FIELD("info", m_info), FIELD("boss", m_boss), FIELD("next", m_nextStepButton),
               FIELD("leader", m_leader), FIELD("navigator", m_naviCharacter),
               FIELD("navigatorFade", m_naviCharacterCG));

using Core::QuestCategory;

void DailyQuestView::OnCreated() {
    Listen(m_nextStepButton, [this] { OnClickNextStep(); });
}

void DailyQuestView::OpenDailyQuest(QuestCategory questCategory, int32_t eventAreaGroupId) {
    m_questCategory = questCategory;
    m_eventAreaGroupId = eventAreaGroupId;
    m_userSpQuests = FindOpenQuests();
    m_selectedQuest = nullptr;

    Host().SetActive(true);
    m_emptyQuestAlertMessage->SetActive(m_userSpQuests.empty());
    m_nextStepButton->Host().SetActive(!m_userSpQuests.empty());
    // Events show a character or boss of their own instead.
    m_leader->Host().Parent()->SetActive(questCategory != QuestCategory::Event);
    m_leader->ShowLeader(QuestContext::AddUnloadList);
    m_info->Hide();
    m_boss->Hide();

    m_list->SetCellTemplate(IsBossList() ? m_scrollBossItemRC : m_scrollNormalItemRC);
    m_list->GoTo(0);
    m_list->Show<DailyQuestItemHandler>(m_userSpQuests.size(),
                                        [this](auto& cell, size_t row) { ShowRow(cell, row); });
    if (!m_userSpQuests.empty()) SetQuest(TakePreselectedQuest());
    ReturnToDailyQuest();
    SetAreaBackground();

    if (questCategory == QuestCategory::Event)
        QuestStories::PlayOpenings(QuestContext::View(), eventAreaGroupId);
    else
        QuestSceneOpener(QuestContext::View()).FinishLoading();
}

QuestLists::QuestManager::UserQuests DailyQuestView::FindOpenQuests() const {
    QuestView& view = QuestContext::View();
    view.SetUserSpecialQuestData();
    if (m_questCategory == QuestCategory::Daily) return view.userDailyQuestData;
    if (m_questCategory == QuestCategory::TimeLimit) return view.userTimeLimitQuestData;
    return view.GetUserEventQuestData(m_eventAreaGroupId);
}

void DailyQuestView::RefreshList() {
    OpenDailyQuest(m_questCategory, m_eventAreaGroupId);
}

void DailyQuestView::ReturnToDailyQuest() {
    if (FindOpenQuests() != m_userSpQuests) return RefreshList(); // some have opened or closed since
    Host().SetActive(true);
    ShowNavigator();
    QuestContext::View().SetHeaderInfo(GetQuestWindowTitle(), [] { QuestContext::View().Leave(); });
}

DailyQuestView::Quest DailyQuestView::TakePreselectedQuest() const {
    const int32_t target =
        Core::DataManager::Instance().GetDataOnce(Core::DataTransferKeys::RegistKeyTargetQuestId).value_or(0);
    const auto found =
        std::ranges::find(m_userSpQuests, target, [](const auto& quest) { return quest->QuestId; });
    return found == m_userSpQuests.end() ? m_userSpQuests.front() : *found;
}

void DailyQuestView::ShowRow(DailyQuestItemHandler& cell, size_t row) {
    const Quest& quest = m_userSpQuests[row];
    cell.SetItemData(quest, [this](const Quest& tapped) {
        if (tapped != m_selectedQuest) SetQuest(tapped);
    });
    cell.SetCursorVisible(quest == m_selectedQuest);
}

void DailyQuestView::SetQuest(const Quest& quest) {
    m_selectedQuest = quest;
    m_list->Refill();
    SetAreaBackground();
    if (quest->IsBossEvent()) {
        m_info->Hide();
        m_boss->Show(quest);
    } else {
        m_boss->Hide();
        m_info->Preview(quest);
    }
    ShowNavigator();
}

void DailyQuestView::ShowNavigator() {
    const bool isShown =
        m_questCategory == QuestCategory::Event && m_selectedQuest && !m_selectedQuest->IsBossEvent();
    const int32_t character = isShown ? m_selectedQuest->Mst_QuestData->RecommendCharacterId : 0;
    constexpr float FadeDuration = 0.3f;
    m_naviCharacterCG->SetAlpha(0);
    if (character <= 0) return m_navigator.Forget();
    m_navigator.Show(Engine::Format(AssetBundleNameConst::AssetName_CharacterFull, character),
                     QuestContext::AddUnloadList, IntoImage(m_naviCharacter),
                     [this] { m_naviCharacterCG->FadeTo(1, FadeDuration).SetEase(Engine::Ease::Linear); });
}

bool DailyQuestView::IsBossList() const {
    return !m_userSpQuests.empty() && m_userSpQuests.front()->IsBossEvent();
}
bool DailyQuestView::IsAnyClear() const {
    return std::ranges::any_of(m_userSpQuests, [](const auto& quest) { return quest->IsClear(); });
}

void DailyQuestView::SetAreaBackground() const {
    const Quest& shown = IsBossList() ? m_userSpQuests.front() : m_selectedQuest;
    QuestContext::View().Background().SetQuestBackground(shown ? shown->Mst_QuestAreaData->Background : 0);
}

std::string DailyQuestView::GetQuestWindowTitle() const {
    if (m_questCategory == QuestCategory::TimeLimit) return MessageConstants::QuestTitleTimeLimit;
    if (m_questCategory == QuestCategory::Event) return MessageConstants::QuestTitleEvent;
    if (!m_userSpQuests.empty()) return m_userSpQuests.front()->Mst_QuestAreaData->AreaName;
    return Engine::Format(MessageConstants::QuestTitleDaily,
                          Core::ServerTimer::Instance()->GetServerTimeDayOfWeekString());
}

void DailyQuestView::OnClickNextStep() {
    using namespace MessageConstants;
    if (!m_selectedQuest) return AlertPopupManager::Show(QuestSelect);
    const bool isBossEvent = m_selectedQuest->IsBossEvent();
    if (!m_selectedQuest->CanPlayMoreOfToday())
        return AlertPopupManager::Show(
            Engine::Format(CanNotPlayMoreAtToday, m_selectedQuest->Mst_QuestData->MaxPlayInDay));
    if (!QuestChecks::HaveEnoughStamina(*m_selectedQuest)) return QuestChecks::OfferStamina();
    if (!QuestChecks::HaveEnoughSortieItem(*m_selectedQuest))
        return AlertPopupManager::Show(NotEnoughSrotieItem);
    if (isBossEvent &&
        CoreManager::User::Player().UserCharacters.size() < QuestContext::BOSS_EVENT_CHARACTERS_COUNT)
        return AlertPopupManager::Show(BossEventNotEnoughCharacterCount);

    Afterglow::FadeOutLastFrame();
    Host().SetActive(false);
    if (isBossEvent)
        QuestContext::View().OpenMultiDeckFormation(m_selectedQuest);
    else
        QuestContext::View().DeckFormation().OpenDeckFormation(m_selectedQuest, m_questCategory);
}

} // namespace Gui::Quest
