#pragma once

#include "engine/draw/Graphic.h"
#include "engine/input/Pointer.h"

namespace Engine {

// A widget that reacts to touches and shows its state: it tints its target, and sets the trigger Normal,
// Pressed or Disabled on the animator of the same object, if there is one.
class Selectable : public Component, public PressListener {
    COMPONENT(Selectable)
public:
    bool IsInteractable() const { return m_isInteractable; }
    void SetInteractable(bool interactable);
    bool Reacts() const; // also false when an opacity group around it turns input off

    void SetTarget(Ref<Graphic> target) { m_target = target; }

    void OnEnabled() override { ShowLook(); }
    void OnDisabled() override { m_isPressed = false; }
    void OnPress(const Pointer& pointer) override;
    void OnRelease(const Pointer& pointer) override;

protected:
    void ShowLook();

private:
    bool m_isInteractable = true;
    bool m_isPressed = false;
    Ref<Graphic> m_target;
    Colour m_normal{1, 1, 1, 1};
    Colour m_pressed{0.8f, 0.78f, 0.76f, 1};
    Colour m_disabled{0.85f, 0.83f, 0.81f, 1}; // the target is also drawn in greyscale
    bool m_tints = true;
};

} // namespace Engine
