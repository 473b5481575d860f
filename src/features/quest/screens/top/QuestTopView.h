#pragma once

#include "framework/BaseBehaviour.h"
#include "records/QuestCategory.h"

namespace Engine {
class Button;
class Label;
} // namespace Engine

namespace Gui {
class StandingCharacter;
}

namespace Gui::Quest {

class EventAreaSelectPopup;

// The choice between the four kinds of quests. What is closed carries a lock and the time until it opens.
class QuestTopView : public Core::BaseBehaviour {
    COMPONENT(QuestTopView)
public:
    void OnCreated() override;
    void OpenQuestTop();

private:
    void Listen(Engine::Button& button, Core::QuestCategory category);
    void OnClick(Core::QuestCategory category);
    void Leave(Core::QuestCategory category);
    void UpdateCountDown();
    void InitButtonImage();

    Engine::Ref<Engine::SceneObject> m_window;
    Engine::Ref<Engine::Button> m_mainQuestButton, m_dallyQuestButton, m_timeLimitQuestButton,
        m_eventQuestButton;
    Engine::Ref<Engine::Label> m_limitTimeText;
    Engine::Ref<Engine::SceneObject> m_timeLimitLock, m_eventLock;
    Engine::Ref<StandingCharacter> m_leader;
    Engine::Ref<EventAreaSelectPopup> m_events;
    bool m_isInitButton = false;
};

} // namespace Gui::Quest
