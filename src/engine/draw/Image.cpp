#include "engine/draw/Image.h"

#include "engine/draw/Painter.h"
#include "engine/stage/SceneObject.h"

namespace Engine {
namespace {

// The largest rectangle of these proportions in the middle of the room.
Rectangle FitInto(const Rectangle& room, Vector2 size) {
    const float scale = std::min(room.Width / size.X, room.Height / size.Y);
    const Vector2 centre = room.Centre();
    return {centre.X - size.X * scale / 2, centre.Y - size.Y * scale / 2, size.X * scale, size.Y * scale};
}

} // namespace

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
    if (m_fill <= 0 || (m_sprite && m_sprite->IsReleased())) return;
    const Vector2 size = m_sprite ? m_sprite->Size() : Vector2{1, 1};
    Rectangle area = Host().Area();
    if (m_sprite && m_keepsAspect) area = FitInto(area, size);

    // The filled part, as fractions of the whole.
    Rectangle part{0, 0, 1, 1};
    if (m_fill < 1) {
        constexpr Vector2 Up{0, 1};
        if (m_fillFrom == FillFrom::Left || m_fillFrom == FillFrom::Right) part.Width = m_fill;
        if (m_fillFrom == FillFrom::Bottom || m_fillFrom == FillFrom::Top) part.Height = m_fill;
        if (m_fillFrom == FillFrom::Right) part.X = 1 - m_fill;
        if (m_fillFrom == FillFrom::Top) part.Y = 1 - m_fill;
        if (m_fillFrom == FillFrom::Clockwise) painter.SetClipWedge(area.Centre(), Up, m_fill);
        if (m_fillFrom == FillFrom::Anticlockwise) painter.SetClipWedge(area.Centre(), Up, -m_fill);
    }
    const Rectangle filled{area.X + part.X * area.Width, area.Y + part.Y * area.Height,
                           part.Width * area.Width, part.Height * area.Height};

    if (!m_sprite)
        painter.Fill(filled, m_colour);
    else if (m_style == ImageStyle::NineSlice && !m_sprite->Border().IsEmpty())
        DrawNineSlice(painter, filled);
    else
        painter.DrawPart(*m_sprite,
                         {part.X * size.X, part.Y * size.Y, part.Width * size.X, part.Height * size.Y},
                         filled, m_colour, m_material);
}

Image::Slices Image::SlicesIn(const Rectangle& area) const {
    const PictureBorder& border = m_sprite->Border();
    const Vector2 size = m_sprite->Size();
    // A rectangle smaller than its borders squeezes them.
    const float squeezeX = std::min(1.0f, area.Width / std::max(1.0f, border.Left + border.Right));
    const float squeezeY = std::min(1.0f, area.Height / std::max(1.0f, border.Bottom + border.Top));
    return {{0, border.Left, size.X - border.Right, size.X},
            {0, border.Bottom, size.Y - border.Top, size.Y},
            {area.X, area.X + border.Left * squeezeX, area.Right() - border.Right * squeezeX, area.Right()},
            {area.Y, area.Y + border.Bottom * squeezeY, area.Top() - border.Top * squeezeY, area.Top()}};
}

void Image::DrawNineSlice(Painter& painter, const Rectangle& area) const {
    const auto [fromX, fromY, toX, toY] = SlicesIn(area);
    for (size_t row = 0; row < 3; ++row)
        for (size_t column = 0; column < 3; ++column) {
            const Rectangle part{fromX[column], fromY[row], fromX[column + 1] - fromX[column],
                                 fromY[row + 1] - fromY[row]};
            const Rectangle place{toX[column], toY[row], toX[column + 1] - toX[column],
                                  toY[row + 1] - toY[row]};
            painter.DrawPart(*m_sprite, part, place, m_colour, m_material);
        }
}

} // namespace Engine
