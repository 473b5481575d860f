#include "features/quest/screens/top/QuestTopView.h"

#include "features/character/widgets/StandingCharacter.h"
#include "features/quest/screens/QuestBackgroundController.h"
#include "features/quest/screens/QuestContext.h"
#include "features/quest/screens/QuestView.h"
#include "features/quest/widgets/EventAreaSelectPopup.h"
#include "features/quest/widgets/QuestCategoryButtons.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"
#include "texts/QuestMessages.h"

namespace Gui::Quest {

COMPONENT_TYPE(QuestTopView, Core::BaseBehaviour, FIELD("doors", m_categoryButtons),
               FIELD("leader", m_leader), FIELD("events", m_events));

using Core::QuestCategory;

void QuestTopView::OnClick(QuestCategory category) {
    if (category == QuestCategory::Event)
        m_events->Open([this] { OpenQuests(QuestCategory::Event); });
    else
        OpenQuests(category);
}

void QuestTopView::OpenQuests(QuestCategory category) {
    if (category == QuestCategory::Normal)
        QuestContext::View().OpenNormalAreaMap();
    else
        QuestContext::View().OpenSpecialQuest(category);
    Core::Sound::SoundManager::Instance()->PlaySe(Core::SeType::Click);
}

void QuestTopView::OpenQuestTop() {
    QuestView& view = QuestContext::View();
    Host().SetActive(true);
    m_categoryButtons->Show([this](QuestCategory category) { OnClick(category); },
                            QuestContext::AddUnloadList);
    view.SetHeaderInfo(MessageConstants::QuestTitle);
    view.Background().SetQuestBackground(0); // the default
    m_leader->ShowLeader(QuestContext::AddUnloadList);
    OpenPopupWindow(m_categoryButtons->Host());
}

} // namespace Gui::Quest
