#pragma once

#include "framework/GameBaseView.h"

namespace Engine {
class Button;
}

namespace Gui {

// The place that the player comes home to.
class HomeView : public Core::GameBaseView {
    COMPONENT(HomeView)
public:
    void StartView() override;

private:
    Engine::Ref<Engine::Button> m_backButton;
};

} // namespace Gui
