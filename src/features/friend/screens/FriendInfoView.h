#pragma once

#include "features/friend/records/FriendModel.h"
#include "framework/BaseBehaviour.h"

namespace Engine {
class Button;
}

namespace Gui {

class FriendCardView;
class FriendTopView;
class FriendView;

// The panel for the player selected in a list, with buttons for the possible actions.
class FriendInfoView : public Core::BaseBehaviour {
    COMPONENT(FriendInfoView)
public:
    using FriendModel = CoreManager::Friend::FriendModel;

    void OnCreated() override;
    void SetFriendInfo(const Engine::Ptr<FriendModel>& friendModel); // null clears the panel

private:
    void ShowButtons();

    Engine::Ref<FriendView> m_view;
    Engine::Ref<FriendTopView> m_list;
    Engine::Ref<Engine::SceneObject> m_dataPanel;
    Engine::Ref<FriendCardView> m_card;
    Engine::Ref<Engine::Button> m_townButton, m_greetButton, m_removeButton, m_rejectButton, m_approveButton,
        m_cancelButton, m_mockPlayerBattleButton;
    Engine::Ptr<FriendModel> m_friendModel;
};

} // namespace Gui
