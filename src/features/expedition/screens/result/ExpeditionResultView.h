#pragma once

#include "features/expedition/records/ExpeditionEndModel.h"
#include "framework/BaseBehaviour.h"

namespace Engine {
class Button;
class OpacityGroup;
} // namespace Engine

namespace Gui::Expedition {

class ExpeditionRewardItemHandler;

// The rewards of one expedition, in boxes that open together.
class ExpeditionResultView : public Core::BaseBehaviour {
    COMPONENT(ExpeditionResultView)
public:
    using Rewards = std::vector<Engine::Ptr<CoreManager::Expedition::ExpeditionRewardModel>>;

    void OpenResultPopup(const Rewards& rewards, Callback closed);

private:
    void CreateRewards(const Rewards& rewards);
    void OpenReward();
    void CloseResultPopup();

    Engine::Ref<Engine::SceneObject> m_frame, m_itemList, m_nothing;
    Engine::Ref<Engine::Button> m_maskButton;
    Engine::Ref<ExpeditionRewardItemHandler> m_itemRC; // template for the boxes
    Engine::Ref<Engine::OpacityGroup> m_TapMessageCG;
    std::vector<Engine::Ref<ExpeditionRewardItemHandler>> m_rewardHandlers;
    Callback m_callback;
};

} // namespace Gui::Expedition
