#pragma once

#include "engine/draw/Drawable.h"
#include "engine/time/Tween.h"

namespace Engine {

// All that is drawn before it loses its sharpness, over the whole screen: for what comes to the fore.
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
