#include "features/quest/widgets/QuestCategoryButtons.h"

#include "bundles/AssetBundleNameConst.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/stage/SceneObject.h"
#include "engine/time/Timers.h"
#include "engine/widgets/Button.h"
#include "features/quest/QuestLimitUtils.h"
#include "framework/LibraryManager.h"
#include "framework/sound/SeType.h"

namespace Gui::Quest {

COMPONENT_TYPE(QuestCategoryButtons, Core::BaseBehaviour, FIELD("main", m_mainQuestButton),
               FIELD("weekday", m_dallyQuestButton), FIELD("timeLimit", m_timeLimitQuestButton),
               FIELD("event", m_eventQuestButton), FIELD("time", m_limitTimeText),
               FIELD("timeLimitLock", m_timeLimitLock), FIELD("eventLock", m_eventLock));

using Core::QuestCategory;
using CoreManager::Quest::QuestLimitUtils;
using CoreManager::Quest::QuestManager;

namespace {

// Returns the areas that don't depend on the weekday, including those that are closed at the moment.
QuestManager::Areas AreasOf(QuestCategory category) {
    const auto quests = Core::Library<QuestManager>();
    if (!quests) return {};
    return quests->GetOpenQuestAreaModelsByWeek(Core::WeekType::ALL, category, /*isValidity=*/false,
                                                Core::QuestDifficulty::Normal);
}

} // namespace

void QuestCategoryButtons::OnCreated() {
    Engine::Timers::EveryWhileActive(*this, /*seconds=*/1, [this](int64_t) { UpdateCountDown(); });
}

void QuestCategoryButtons::Show(Chosen chosen, const AssetSlotBase::UnloadListAction& addUnloadList) {
    using Names = AssetBundleNameConst;
    const auto show = [&](const Engine::Ref<Engine::Button>& button, AssetSlot<Engine::Picture>& slot,
                          const char* pictureName, QuestCategory category) {
        slot.ShowFrom(Names::BundleName_QuestTopButton, pictureName, {},
                      [image = button->Host().GetComponent<Engine::Image>()](const auto& picture) {
                          IntoResizedImage(image)(picture);
                          image->SetEnabled(true); // can be tapped even while transparent
                          image->SetAlpha(picture ? 1 : 0);
                      });
        Listen(button, Core::SeType::None,
               [chosen, category] { chosen(category); }); // `chosen` plays the sound
    };
    if (addUnloadList) addUnloadList(Names::BundleName_QuestTopButton); // it has all four pictures
    show(m_mainQuestButton, m_main, Names::AssetName_QuestTopButton_Main, QuestCategory::Normal);
    show(m_dallyQuestButton, m_weekday, Names::AssetName_QuestTopButton_Week, QuestCategory::Daily);
    show(m_timeLimitQuestButton, m_timeLimit, Names::AssetName_QuestTopButton_Time, QuestCategory::TimeLimit);
    show(m_eventQuestButton, m_event, Names::AssetName_QuestTopButton_Event, QuestCategory::Event);
    UpdateCountDown();
}

void QuestCategoryButtons::UpdateCountDown() {
    const auto timeLimited = AreasOf(QuestCategory::TimeLimit);
    const bool isTimeLimitOpen = QuestLimitUtils::IsOpenTimeLimitQuest(timeLimited);
    const bool isEventOpen = QuestLimitUtils::IsOpenEventQuest(AreasOf(QuestCategory::Event));
    m_timeLimitQuestButton->SetInteractable(isTimeLimitOpen);
    m_eventQuestButton->SetInteractable(isEventOpen);
    m_timeLimitLock->SetActive(!isTimeLimitOpen);
    m_eventLock->SetActive(!isEventOpen);
    const std::string time = isTimeLimitOpen ? QuestLimitUtils::GetTimeLimitQuestString(timeLimited)
                                             : QuestLimitUtils::GetNextTimeLimitQuestString(timeLimited);
    m_limitTimeText->SetText(time);
    m_limitTimeText->Host().Parent()->SetActive(!time.empty());
}

} // namespace Gui::Quest
