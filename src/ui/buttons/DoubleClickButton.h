#pragma once

#include "engine/widgets/Button.h"

namespace Gui {

// Tells one tap from two. The first tap of two has been told as one before.
class DoubleClickButton : public Engine::Button {
    COMPONENT(DoubleClickButton)
public:
    Engine::Event<> OnOneClick, OnDoubleClick;

    void OnEnabled() override;
    void OnDisabled() override;

private:
    void DoubleClicked();

    std::vector<Engine::BoundCall> m_oneClicks, m_doubleClicks;
    float m_doubleClickTime = 0.3f;
    double m_lastClickTime = 0; // game seconds
};

} // namespace Gui
