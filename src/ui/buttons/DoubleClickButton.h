#pragma once

// The game does not use this file yet.

#include "engine/widgets/Button.h"

namespace Gui {

// Tells single taps from double taps. The first tap of a double tap also counts as a single tap.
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
