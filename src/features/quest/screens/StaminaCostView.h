#pragma once

#include "features/quest/records/QuestRows.h"
#include "framework/BaseBehaviour.h"

namespace Engine {
class Label;
}

namespace Gui::Quest {

// Shows a quest's stamina cost and the player's stamina, which recovers meanwhile (the part
// quest/StaminaCost).
class StaminaCostView : public Core::BaseBehaviour {
    COMPONENT(StaminaCostView)
public:
    void Show(const CoreManager::Quest::QuestDataModel& quest, int32_t times = 1);
    void OnCreated() override;
    void OnEnabled() override;

private:
    void ShowCost();
    void ShowStamina();

    CoreManager::Quest::QuestDataModel m_quest;
    int32_t m_times = 0;
    Engine::Ref<Engine::Label> m_stageCostStamina, m_remainderStamina;
};

} // namespace Gui::Quest
