#pragma once

#include "framework/BaseBehaviour.h"
#include "records/QuestCategory.h"
#include "ui/AssetSlot.h"

namespace Engine {
class Button;
class Label;
} // namespace Engine

namespace Gui::Quest {

// The buttons for the four kinds of quests, above the menu bar and on the quest screen. Closed ones show a
// lock; the one for time-limited quests also shows when they open or close.
class QuestCategoryButtons : public Core::BaseBehaviour {
    COMPONENT(QuestCategoryButtons)
public:
    using Chosen = std::function<void(Core::QuestCategory category)>;

    void Show(Chosen chosen, const AssetSlotBase::UnloadListAction& addUnloadList);

    void OnCreated() override;

private:
    void UpdateCountDown();

    Engine::Ref<Engine::Button> m_mainQuestButton, m_dallyQuestButton, m_timeLimitQuestButton,
        m_eventQuestButton;
    Engine::Ref<Engine::Label> m_limitTimeText;
    Engine::Ref<Engine::SceneObject> m_timeLimitLock, m_eventLock;
    AssetSlot<Engine::Picture> m_main{*this}, m_weekday{*this}, m_timeLimit{*this}, m_event{*this};
};

} // namespace Gui::Quest
