#include "engine/draw/SoftFocus.h"

#include "engine/draw/Painter.h"

namespace Engine {

COMPONENT_TYPE(SoftFocus, Drawable, OPTIONAL_FIELD("strength", m_strength));

Tween SoftFocus::SoftenTo(float strength, float seconds) {
    return Tweens::To(
        this, [this] { return m_strength; }, [this](float value) { m_strength = value; }, strength, seconds);
}

void SoftFocus::DrawOn(Painter& painter) {
    if (m_strength > 0) painter.BlurFrame(m_strength);
}

} // namespace Engine
