#pragma once

#include "engine/draw/Drawable.h"
#include "engine/time/Tween.h"

namespace Engine {

// Fades its object and all descendants, and can disable their widgets. Opacities of nested groups multiply. A
// transparent group still catches touches until that is switched off.
class OpacityGroup : public Drawable {
    COMPONENT(OpacityGroup)
public:
    float Alpha() const { return m_alpha; }
    void SetAlpha(float alpha) { m_alpha = std::clamp(alpha, 0.0f, 1.0f); }
    Tween FadeTo(float alpha, float seconds);

    void SetInteractable(bool interactable) { m_isInteractable = interactable; }
    bool CatchesTouches() const { return m_catchesTouches; }
    void SetCatchesTouches(bool catches) { m_catchesTouches = catches; }

    // False when the object or one of its ancestors has a group that is not interactable.
    static bool AllowsInput(const SceneObject& object);

    void ApplyTo(DrawScope& scope) const override;

private:
    float m_alpha = 1;
    bool m_isInteractable = true;
    bool m_catchesTouches = true;
};

} // namespace Engine
