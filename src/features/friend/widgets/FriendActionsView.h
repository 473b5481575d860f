#pragma once

#include "features/friend/records/ProfileModel.h"
#include "framework/BaseBehaviour.h"

namespace Engine {
class Button;
}

namespace Gui {

class FriendConfirmView;

// The buttons below another player's profile. Which ones are shown depends on the friend status of the two
// (the part FriendActions).
class FriendActionsView : public Core::BaseBehaviour {
    COMPONENT(FriendActionsView)
public:
    Callback Greeted; // called whenever the player sends a greeting

    void OnCreated() override;
    void Show(const Engine::Ptr<CoreManager::Friend::ProfileModel>& profile);

private:
    void SetFriendButtonDisplay();

    Engine::Ref<Engine::Button> m_greetButton, m_applyButton, m_cancelButton, m_approveButton, m_rejectButton,
        m_removeButton;
    Engine::Ref<FriendConfirmView> friendConfirmView;
    Engine::Ptr<CoreManager::Friend::ProfileModel> m_profile;
};

} // namespace Gui
