#pragma once

#include "framework/BaseBehaviour.h"
#include "records/QuestCategory.h"

namespace Gui {
class StandingCharacter;
}

namespace Gui::Quest {

class EventAreaSelectPopup;
class QuestCategoryButtons;

// The choice between the four kinds of quests.
class QuestTopView : public Core::BaseBehaviour {
    COMPONENT(QuestTopView)
public:
    void OpenQuestTop();

private:
    void OnClick(Core::QuestCategory category);
    void OpenQuests(Core::QuestCategory category);

    Engine::Ref<QuestCategoryButtons> m_categoryButtons;
    Engine::Ref<StandingCharacter> m_leader;
    Engine::Ref<EventAreaSelectPopup> m_events;
};

} // namespace Gui::Quest
