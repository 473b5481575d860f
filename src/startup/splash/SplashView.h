#pragma once

#include "framework/GameBaseView.h"

namespace Engine {
class Button;
class OpacityGroup;
} // namespace Engine

namespace Gui {

// Shows health and safety advice after the logos. Once it has faded in, a tap skips it.
class SplashView : public Core::GameBaseView {
    COMPONENT(SplashView)
public:
    void Init() override;
    void InitiallizeFromService();
    void OpenAttention();
    void NotifyDestroy() override;

private:
    void GotoNextScene();

    Engine::Ref<Engine::OpacityGroup> m_attentionCanvas;
    Engine::Ref<Engine::Button> m_screenButton;
    Engine::Tween m_attentionTweenSequence;
};

} // namespace Gui
