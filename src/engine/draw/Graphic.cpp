#include "engine/draw/Graphic.h"

namespace Engine {

COMPONENT_TYPE(Graphic, Drawable, OPTIONAL_FIELD("colour", m_colour), OPTIONAL_FIELD("material", m_material),
               OPTIONAL_FIELD("catchesTouches", m_catchesTouches), OPTIONAL_FIELD("reach", m_reach));

Tween Graphic::FadeTo(float alpha, float seconds) {
    return Tweens::To(
        this, [this] { return Alpha(); }, [this](float value) { SetAlpha(value); }, alpha, seconds);
}

Tween Graphic::ColourTo(Colour colour, float seconds) {
    return Tweens::To(
        this, [this] { return m_colour; }, [this](Colour value) { m_colour = value; }, colour, seconds);
}

} // namespace Engine
