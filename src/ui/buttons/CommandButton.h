#pragma once

// The game does not use this file yet.

#include "engine/Event.h"
#include "engine/input/Pointer.h"
#include "engine/stage/Component.h"

#include <string>

namespace Gui {

// Reports when it is pressed, released, entered and left, unless it isn't interactable. If its object has an
// animator, it sets the trigger of its state there.
class CommandButton : public Engine::Component, public Engine::PressListener, public Engine::HoverListener {
    COMPONENT(CommandButton)
public:
    Engine::Event<> OnDown, OnUp;
    Engine::Event<> OnEntered, OnExited;

    void SetInteractable(bool value);
    void SetTrigger();

    void OnPress(const Engine::Pointer&) override { Change(m_isPressed, true, OnDown); }
    void OnRelease(const Engine::Pointer&) override { Change(m_isPressed, false, OnUp); }
    void OnEnter(const Engine::Pointer&) override { Change(m_isEntered, true, OnEntered); }
    void OnExit(const Engine::Pointer&) override { Change(m_isEntered, false, OnExited); }

private:
    void Change(bool& state, bool value, Engine::Event<>& event);

    bool m_isInteractable = true;
    bool m_isPressed = false;
    bool m_isEntered = false;
    std::string m_normal = "Normal", m_highlighted = "Highlighted", m_pressed = "Pressed",
                m_disabled = "Disabled"; // triggers
};

} // namespace Gui
