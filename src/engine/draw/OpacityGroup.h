#pragma once

#include "engine/draw/Drawable.h"
#include "engine/time/Tween.h"

namespace Engine {

// Fades, and locks against touches, its object and all below. Nested groups multiply. A transparent one still
// catches touches until that is switched off.
class OpacityGroup : public Drawable {
    COMPONENT(OpacityGroup)
public:
    float Alpha() const { return m_alpha; }
    void SetAlpha(float alpha) { m_alpha = std::clamp(alpha, 0.0f, 1.0f); }
    Tween FadeTo(float alpha, float seconds);

    void SetInteractable(bool interactable) { m_isInteractable = interactable; }
    bool CatchesTouches() const { return m_catchesTouches; }
    void SetCatchesTouches(bool catches) { m_catchesTouches = catches; }

    // Whether every group around the object lets its widgets react.
    static bool LetReact(const SceneObject& object);

    void Shape(DrawScope& scope) const override;

private:
    float m_alpha = 1;
    bool m_isInteractable = true;
    bool m_catchesTouches = true;
};

} // namespace Engine
