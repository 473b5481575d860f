#pragma once

#include "framework/GameBaseView.h"

namespace Engine {
class Button;
class Figure;
class Label;
} // namespace Engine

namespace Gui {

class InputUserNameView;

// The place that the player comes home to, where the leader waits.
class HomeView : public Core::GameBaseView {
    COMPONENT(HomeView)
public:
    void StartView() override;
    void OnEnabled() override;

    bool m_isTutorialOverLoginBonus = false; // until the bonus after the tutorial is taken, nobody leaves

private:
    void ShowLeader();
    void AskForName();

    Engine::Ref<Engine::Button> m_backButton, m_profileButton;
    Engine::Ref<Engine::Label> m_name, m_rank;
    Engine::Ref<Engine::Figure> m_leader;
    Engine::Ref<Engine::SceneObject> m_popups;
    Engine::Ref<InputUserNameView> m_nameEntry;
};

} // namespace Gui
