#include "engine/draw/Image.h"

#include "engine/draw/Painter.h"
#include "engine/stage/SceneObject.h"

namespace Engine {

COMPONENT_TYPE(Image, Graphic, OPTIONAL_FIELD("sprite", m_sprite), OPTIONAL_FIELD("style", m_style),
               OPTIONAL_FIELD("fill", m_fill), OPTIONAL_FIELD("fillFrom", m_fillFrom),
               OPTIONAL_FIELD("keepAspect", m_keepsAspect));

void Image::SetNativeSize() {
    if (m_sprite) Host().SetSize(m_sprite->Size());
}

Tween Image::FillTo(float fill, float seconds) {
    return Tweens::To(
        this, [this] { return m_fill; }, [this](float value) { SetFill(value); }, fill, seconds);
}

void Image::DrawOn(Painter& painter) {
    Rectangle area = Host().Area();
    if (!m_sprite) {
        painter.Fill(area, m_colour);
        return;
    }
    if (m_sprite->IsReleased()) return;
    const Vector2 size = m_sprite->Size();
    if (m_keepsAspect) {
        const float scale = std::min(area.Width / size.X, area.Height / size.Y);
        const Vector2 centre = area.Centre();
        area = {centre.X - size.X * scale / 2, centre.Y - size.Y * scale / 2, size.X * scale, size.Y * scale};
    }
    if (m_style == ImageStyle::NineSlice && !m_sprite->Border().IsEmpty()) {
        // A gauge keeps its rounded ends, however full it is.
        if (m_fillFrom == FillFrom::Right) area.X += (1 - m_fill) * area.Width;
        if (m_fillFrom == FillFrom::Top) area.Y += (1 - m_fill) * area.Height;
        if (m_fillFrom <= FillFrom::Right)
            area.Width *= m_fill;
        else
            area.Height *= m_fill;
        if (m_fill > 0) DrawNineSlice(painter, area);
        return;
    }
    const float left = m_fillFrom == FillFrom::Right ? 1 - m_fill : 0;
    const float bottom = m_fillFrom == FillFrom::Top ? 1 - m_fill : 0;
    const float width = m_fillFrom <= FillFrom::Right ? m_fill : 1;
    const float height = m_fillFrom == FillFrom::Bottom || m_fillFrom == FillFrom::Top ? m_fill : 1;
    painter.DrawPart(*m_sprite, {left * size.X, bottom * size.Y, width * size.X, height * size.Y},
                     Rectangle{area.X + left * area.Width, area.Y + bottom * area.Height, width * area.Width,
                               height * area.Height},
                     m_colour, m_material);
}

void Image::DrawNineSlice(Painter& painter, const Rectangle& area) const {
    const PictureBorder& border = m_sprite->Border();
    const Vector2 size = m_sprite->Size();
    // A rectangle smaller than its borders squeezes them.
    const float squeezeX = std::min(1.0f, area.Width / std::max(1.0f, border.Left + border.Right));
    const float squeezeY = std::min(1.0f, area.Height / std::max(1.0f, border.Bottom + border.Top));
    const float fromX[] = {0, border.Left, size.X - border.Right, size.X};
    const float fromY[] = {0, border.Bottom, size.Y - border.Top, size.Y};
    const float toX[] = {area.X, area.X + border.Left * squeezeX, area.Right() - border.Right * squeezeX,
                         area.Right()};
    const float toY[] = {area.Y, area.Y + border.Bottom * squeezeY, area.Top() - border.Top * squeezeY,
                         area.Top()};
    for (int row = 0; row < 3; ++row)
        for (int column = 0; column < 3; ++column)
            painter.DrawPart(
                *m_sprite,
                {fromX[column], fromY[row], fromX[column + 1] - fromX[column], fromY[row + 1] - fromY[row]},
                Rectangle{toX[column], toY[row], toX[column + 1] - toX[column], toY[row + 1] - toY[row]},
                m_colour, m_material);
}

} // namespace Engine
