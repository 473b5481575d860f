#pragma once

#include "engine/input/Pointer.h"
#include "framework/BaseBehaviour.h"

namespace Gui {

// Runs an action when pressed, and again every 0.3 s of real time while held down.
class PressButtonUtility : public Core::BaseBehaviour,
                           public Engine::PressListener,
                           public Engine::HoverListener {
    COMPONENT(PressButtonUtility)
public:
    void SetButtonAction(Callback action) { m_onPressAction = std::move(action); } // cleared when hidden
    void ResetInfo();
    int Repeats() const { return m_repeats; } // since it was pressed

    void OnEnabled() override { ResetInfo(); }
    void OnDisabled() override { ResetInfo(); }
    void OnPress(const Engine::Pointer&) override;
    void OnRelease(const Engine::Pointer&) override { m_isPressed = false; }
    void OnEnter(const Engine::Pointer&) override {}
    void OnExit(const Engine::Pointer&) override { m_isPressed = false; }
    void OnUpdate() override;

private:
    void Act();

    Callback m_onPressAction;
    bool m_isPressed = false;
    double m_nextTime = 0;
    int m_repeats = 0;
};

} // namespace Gui
