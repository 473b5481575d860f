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

COMPONENT_TYPE(QuestTopView, Core::BaseBehaviour, FIELD("doors", m_doors), FIELD("leader", m_leader),
               FIELD("events", m_events));

using Core::QuestCategory;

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
    Host().SetActive(true);
    m_doors->Show([this](QuestCategory category) { OnClick(category); }, QuestContext::AddUnloadList);
    view.SetHeaderInfo(MessageConstants::QuestTitle);
    view.Background().SetQuestBackground(0);
    m_leader->ShowLeader(QuestContext::AddUnloadList);
    OpenPopupWindow(m_doors->Host());
}

} // namespace Gui::Quest
