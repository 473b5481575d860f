#pragma once

#include "engine/draw/Drawable.h"
#include "engine/time/Tween.h"

namespace Engine {

// Blurs everything drawn before it, across the whole screen, so that what is drawn after it stands out.
class SoftFocus : public Drawable {
    COMPONENT(SoftFocus)
public:
    float Strength() const { return m_strength; }
    void SetStrength(float strength) { m_strength = strength; } // from 0 to 1
    Tween SoftenTo(float strength, float seconds);

    void DrawOn(Painter& painter) override;

private:
    float m_strength = 0;
};

} // namespace Engine
