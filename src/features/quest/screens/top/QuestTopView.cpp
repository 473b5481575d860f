#include "features/quest/screens/top/QuestTopView.h"

#include "bundles/AssetBundleNameConst.h"
#include "bundles/AssetbundleHelper.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/time/Timers.h"
#include "engine/widgets/Button.h"
#include "features/character/widgets/StandingCharacter.h"
#include "features/quest/QuestLimitUtils.h"
#include "features/quest/screens/QuestBackgroundController.h"
#include "features/quest/screens/QuestContext.h"
#include "features/quest/screens/QuestView.h"
#include "features/quest/widgets/EventAreaSelectPopup.h"
#include "framework/EventSystemUtils.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"
#include "texts/QuestMessages.h"

namespace Gui::Quest {

COMPONENT_TYPE(QuestTopView, Core::BaseBehaviour, FIELD("window", m_window), FIELD("main", m_mainQuestButton),
               FIELD("weekday", m_dallyQuestButton), FIELD("timeLimit", m_timeLimitQuestButton),
               FIELD("event", m_eventQuestButton), FIELD("time", m_limitTimeText),
               FIELD("timeLimitLock", m_timeLimitLock), FIELD("eventLock", m_eventLock),
               FIELD("leader", m_leader), FIELD("events", m_events));

using Core::QuestCategory;
using CoreManager::Quest::QuestLimitUtils;

void QuestTopView::OnCreated() {
    Listen(*m_mainQuestButton, QuestCategory::Normal);
    Listen(*m_dallyQuestButton, QuestCategory::Daily);
    Listen(*m_timeLimitQuestButton, QuestCategory::TimeLimit);
    Listen(*m_eventQuestButton, QuestCategory::Event);
    Engine::Timers::EveryWhileActive(*this, 1, [this](int64_t) { UpdateCountDown(); });
}

void QuestTopView::Listen(Engine::Button& button, QuestCategory category) {
    UiEventExtensions::AddListenerCheckEventSystem(button.Clicked, this,
                                                   [this, category] { OnClick(category); });
}

void QuestTopView::OnClick(QuestCategory category) {
    if (category == QuestCategory::Event)
        m_events->Open([this] { Leave(QuestCategory::Event); });
    else
        Leave(category);
}

void QuestTopView::Leave(QuestCategory category) {
    if (category == QuestCategory::Normal)
        QuestContext::View().OpenNormalAreaMap();
    else
        QuestContext::View().OpenSpecialQuest(category);
    Core::Sound::SoundManager::Instance()->PlaySe(Core::SeType::Click);
}

void QuestTopView::OpenQuestTop() {
    QuestView& view = QuestContext::View();
    InitButtonImage();
    Host().SetActive(true);
    view.SetHeaderInfo(MessageConstants::QuestTitle);
    view.Background().SetQuestBackground(0);
    m_leader->ShowLeader(QuestContext::AddUnloadList);
    UpdateCountDown();
    OpenPopupWindow(*m_window);
}

void QuestTopView::UpdateCountDown() {
    const QuestView& view = QuestContext::View();
    const bool isTimeLimitOpen = QuestLimitUtils::IsOpenTimeLimitQuest(view.timeLimitQuestData);
    const bool isEventOpen = QuestLimitUtils::IsOpenEventQuest(view.eventQuestData);
    m_timeLimitQuestButton->SetInteractable(isTimeLimitOpen);
    m_eventQuestButton->SetInteractable(isEventOpen);
    m_timeLimitLock->SetActive(!isTimeLimitOpen);
    m_eventLock->SetActive(!isEventOpen);
    const std::string time = isTimeLimitOpen
                                 ? QuestLimitUtils::GetTimeLimitQuestString(view.timeLimitQuestData)
                                 : QuestLimitUtils::GetNextTimeLimitQuestString(view.timeLimitQuestData);
    m_limitTimeText->SetText(time);
    m_limitTimeText->Host().Parent()->SetActive(!time.empty());
}

void QuestTopView::InitButtonImage() {
    if (std::exchange(m_isInitButton, true)) return;
    using Names = AssetBundleNameConst;
    QuestContext::AddUnloadList(Names::BundleName_QuestTopButton);
    const auto load = [](const Engine::Ref<Engine::Button>& button, const char* asset) {
        AssetbundleHelper::Instance()->GetAsset<Engine::Picture>(
            Names::BundleName_QuestTopButton, asset,
            [image = button->Host().GetComponent<Engine::Image>()](const auto& picture) {
                if (!image || !picture) return;
                image->SetSprite(picture);
                image->SetColour({});
                image->SetNativeSize();
            });
    };
    load(m_mainQuestButton, Names::AssetName_QuestTopButton_Main);
    load(m_dallyQuestButton, Names::AssetName_QuestTopButton_Week);
    load(m_timeLimitQuestButton, Names::AssetName_QuestTopButton_Time);
    load(m_eventQuestButton, Names::AssetName_QuestTopButton_Event);
}

} // namespace Gui::Quest
