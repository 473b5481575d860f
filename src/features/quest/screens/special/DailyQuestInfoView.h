#pragma once

#include "features/quest/records/UserQuestModel.h"
#include "framework/BaseBehaviour.h"
#include "ui/AssetSlot.h"

namespace Engine {
class Button;
class Image;
class Label;
class Picture;
} // namespace Engine

namespace Gui::Quest {

class DailyQuestSortieHandler;
class StageRewardItemHandler;
class StaminaCostView;

// The panel beside the list of special quests: the selected quest's description, rewards and cost.
class DailyQuestInfoView : public Core::BaseBehaviour {
    COMPONENT(DailyQuestInfoView)
public:
    using Quest = Engine::Ptr<CoreManager::Quest::UserQuestModel>;

    void OnCreated() override;
    void Preview(const Quest& quest); // slides the panel out, and back in with this quest
    void Hide();

private:
    void Fill();

    static constexpr float RightSlidePanelOutPositionX = 800;

    Engine::Ref<Engine::SceneObject> m_panel;
    Engine::Ref<Engine::Label> m_questName, m_questDescription;
    Engine::Ref<StaminaCostView> m_cost;
    std::vector<Engine::Ref<StageRewardItemHandler>> m_rewardItemHandlers;
    Engine::Ref<DailyQuestSortieHandler> m_SortieHandler;
    Engine::Ref<Engine::Button> m_questBoostButton;
    Engine::Ref<Engine::Image> m_questBoostImage;
    AssetSlot<Engine::Picture> m_questBoost{*this};
    Quest m_quest;
    Engine::Tween m_slide;
};

} // namespace Gui::Quest
