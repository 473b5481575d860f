#include "engine/draw/SpriteRenderer.h"

#include "engine/draw/Painter.h"

namespace Engine {

COMPONENT_TYPE(SpriteRenderer, Drawable, OPTIONAL_FIELD("sprite", m_sprite),
               OPTIONAL_FIELD("colour", m_colour), OPTIONAL_FIELD("material", m_material),
               OPTIONAL_FIELD("flipX", m_isFlippedX), OPTIONAL_FIELD("flipY", m_isFlippedY),
               OPTIONAL_FIELD("sortingLayer", m_sorting.Layer), OPTIONAL_FIELD("order", m_sorting.Order));

Tween SpriteRenderer::FadeTo(float alpha, float seconds) {
    return Tweens::To(
        this, [this] { return m_colour.A; }, [this](float value) { m_colour.A = value; }, alpha, seconds);
}

void SpriteRenderer::SetFlip(bool horizontally, bool vertically) {
    m_isFlippedX = horizontally;
    m_isFlippedY = vertically;
}

void SpriteRenderer::DrawOn(Painter& painter) {
    if (!m_sprite || m_sprite->IsReleased()) return;
    const Vector2 size = m_sprite->Size();
    const float x = (m_isFlippedX ? -1 : 1) / PixelsPerUnit, y = (m_isFlippedY ? -1 : 1) / PixelsPerUnit;
    painter.DrawPart(*m_sprite, {0, 0, size.X, size.Y},
                     Transform{x, 0, 0, y, -size.X / 2 * x, -size.Y / 2 * y}, m_colour, m_material);
}

} // namespace Engine
