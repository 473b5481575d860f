#pragma once

#include "framework/GameBaseView.h"

namespace Engine {
class Button;
class Label;
} // namespace Engine

namespace Gui {

class InputUserNameView;
class StandingCharacter;

// The place that the player comes home to, where the leader waits.
class HomeView : public Core::GameBaseView {
    COMPONENT(HomeView)
public:
    void StartView() override;
    void OnEnabled() override;

    bool m_isTutorialOverLoginBonus = false; // until the bonus after the tutorial is taken, nobody leaves

private:
    void AskForName();

    Engine::Ref<Engine::Button> m_backButton, m_profileButton, m_FriendButton, m_itemButton;
    Engine::Ref<Engine::SceneObject> m_FriendBalloon; // while somebody asks to be a friend
    Engine::Ref<Engine::Label> m_name, m_rank;
    Engine::Ref<StandingCharacter> m_leader;
    Engine::Ref<Engine::SceneObject> m_popups;
    Engine::Ref<InputUserNameView> m_nameEntry;
};

} // namespace Gui
