#pragma once

// The game does not use this file yet.

#include "engine/input/Pointer.h"
#include "engine/stage/Component.h"

namespace Engine {
class Button;
}

namespace Gui {

// Clicks the button of the same object again and again while a single finger holds it.
class AutoFireButton : public Engine::Component, public Engine::PressListener {
    COMPONENT(AutoFireButton)
public:
    void OnCreated() override;
    void OnPress(const Engine::Pointer&) override;
    void OnRelease(const Engine::Pointer&) override { m_repeatRoutine.Stop(); }

private:
    Engine::Routine AutoFire();

    Engine::Ref<Engine::Button> m_button;
    Engine::RoutineHandle m_repeatRoutine;
};

} // namespace Gui
