#pragma once

#include "features/quest/records/UserQuestModel.h"
#include "framework/BaseBehaviour.h"

namespace Engine {
class Button;
class Label;
} // namespace Engine

namespace Gui::Quest {

class StageRewardItemHandler;
class StaminaCostView;

// Describes a quest of the main story before the player starts it: its story, possible rewards and cost.
class StageConfirm : public Core::BaseBehaviour {
    COMPONENT(StageConfirm)
public:
    void OnCreated() override;

    void OpenQuestConfirm(const Engine::Ptr<CoreManager::Quest::UserQuestModel>& quest);
    void RefreshQuestConfirm(int32_t questId); // updates the plays left today
    // The back button then returns to that scene instead of the map, if it still exists.
    void OpenQuestConfirmFromOtherScene(const Engine::Ptr<CoreManager::Quest::UserQuestModel>& quest);

private:
    void OnClickNextStep();
    void CloseConfirmWindow();

    Engine::Ref<Engine::SceneObject> m_questConfirmWindow;
    Engine::Ref<Engine::Label> m_questName, m_questDescription, m_difficulty, m_remainderCount;
    Engine::Ref<StaminaCostView> m_cost;
    std::vector<Engine::Ref<StageRewardItemHandler>> m_rewardItemHandlers;
    Engine::Ref<Engine::Button> m_nextStepButton;
    Engine::Ptr<CoreManager::Quest::UserQuestModel> m_userQuestData;
    bool m_isFromOtherScene = false;
};

} // namespace Gui::Quest
