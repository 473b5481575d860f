#pragma once

#include "framework/GameBaseView.h"

namespace Engine {
class Button;
}

namespace Gui {

class TitleView : public Core::GameBaseView {
    COMPONENT(TitleView)
public:
    void StartView() override;

private:
    Engine::Ref<Engine::Button> m_startButton;
};

} // namespace Gui
