#pragma once

#include "framework/GameBaseView.h"

namespace Engine {
class Button;
class Figure;
class Label;
} // namespace Engine

namespace Gui {

// The place that the player comes home to, where the leader of the first deck waits.
class HomeView : public Core::GameBaseView {
    COMPONENT(HomeView)
public:
    void StartView() override;

private:
    Engine::Routine ShowLeader();

    Engine::Ref<Engine::Button> m_backButton;
    Engine::Ref<Engine::Label> m_name, m_rank;
    Engine::Ref<Engine::Figure> m_leader;
};

} // namespace Gui
