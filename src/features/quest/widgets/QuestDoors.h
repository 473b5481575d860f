#pragma once

#include "framework/BaseBehaviour.h"
#include "records/QuestCategory.h"
#include "ui/AssetPlace.h"

namespace Engine {
class Button;
class Label;
} // namespace Engine

namespace Gui::Quest {

// The doors to the four kinds of quests, over the menu bar and on the quest screen. What is closed now
// carries a lock and the time until it opens.
class QuestDoors : public Core::BaseBehaviour {
    COMPONENT(QuestDoors)
public:
    using Chosen = std::function<void(Core::QuestCategory category)>;

    void Show(Chosen chosen, const AssetPlaceBase::UnloadListAction& addUnloadList);

    void OnCreated() override;

private:
    void UpdateCountDown();

    Engine::Ref<Engine::Button> m_mainQuestButton, m_dallyQuestButton, m_timeLimitQuestButton,
        m_eventQuestButton;
    Engine::Ref<Engine::Label> m_limitTimeText;
    Engine::Ref<Engine::SceneObject> m_timeLimitLock, m_eventLock;
    AssetPlace<Engine::Picture> m_main{*this}, m_weekday{*this}, m_timeLimit{*this}, m_event{*this};
};

} // namespace Gui::Quest
