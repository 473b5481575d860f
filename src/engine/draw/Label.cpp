#include "engine/draw/Label.h"

#include "engine/draw/Font.h"
#include "engine/draw/Painter.h"
#include "engine/draw/Picture.h"
#include "engine/draw/Screen.h"
#include "engine/stage/SceneObject.h"

namespace Engine {

COMPONENT_TYPE(Label, Graphic, OPTIONAL_FIELD("text", m_text), OPTIONAL_FIELD("fontSize", m_fontSize),
               OPTIONAL_FIELD("alignment", m_alignment), OPTIONAL_FIELD("rich", m_isRich),
               OPTIONAL_FIELD("wrap", m_wraps), OPTIONAL_FIELD("bold", m_isBold),
               OPTIONAL_FIELD("lineSpacing", m_lineSpacing), OPTIONAL_FIELD("outline", m_outline),
               OPTIONAL_FIELD("outlineWidth", m_outlineWidth), OPTIONAL_FIELD("shadow", m_shadow),
               OPTIONAL_FIELD("fits", m_fits));

void Label::SetOutline(Colour colour, float width) {
    m_outline = colour;
    m_outlineWidth = width;
}

TextStyle Label::Style() const {
    TextStyle style{.FontSize = static_cast<float>(m_fontSize),
                    .LineSpacing = m_lineSpacing,
                    .IsRich = m_isRich,
                    .IsBold = m_isBold,
                    .WrapWidth = 0};
    const float room = std::max(1.0f, Host().Size().X);
    if (m_fits && !m_text.empty())
        style.FontSize *= std::min(1.0f, room / std::max(1.0f, Update(m_unwrapped, style).Size().X));
    if (m_wraps) style.WrapWidth = room;
    return style;
}

const TextLayout& Label::Layout() const {
    return Update(m_layout, Style());
}

const TextLayout& Label::Update(TextLayout& layout, const TextStyle& style) const {
    if (!layout.Matches(m_text, style)) layout = TextLayout(m_text, style);
    return layout;
}

float Label::PreferredWidth() const {
    TextStyle style = Style();
    style.WrapWidth = 0;
    return Update(m_unwrapped, style).Size().X;
}

float Label::PreferredHeight() const {
    return Layout().Size().Y;
}

bool Label::Overflows() const {
    if (m_text.empty()) return false;
    const Vector2 size = Layout().Size(), room = Host().Size();
    return size.X > room.X + 0.5f || size.Y > room.Y + 0.5f;
}

Vector2 Label::LineStart(const TextLayout::Line& line) const {
    const Rectangle area = Host().Area();
    const auto column = static_cast<float>(static_cast<int>(m_alignment) % 3);
    const auto row = static_cast<float>(static_cast<int>(m_alignment) / 3);
    return {area.X + (area.Width - line.Width) * column / 2,
            area.Top() - (area.Height - m_layout.Size().Y) * row / 2};
}

void Label::DrawOn(Painter& painter) {
    if (m_text.empty()) return;
    // While the scale changes, stretch existing letters instead of rendering new ones in each frame.
    const float scale = painter.PixelsPerUnit();
    if (scale <= 0) return;
    m_letterScale = scale == m_lastScale ? scale : Screen::PixelsPerUnit();
    m_lastScale = scale;

    if (m_shadow.A > 0) DrawLetters(painter, m_shadow, {1.5f, -1.5f}, 0);
    if (m_outline.A > 0)
        DrawLetters(painter, m_outline, {},
                    std::max(1, static_cast<int>(std::lround(m_outlineWidth * m_letterScale))));
    DrawLetters(painter, {}, {}, 0);
}

// The colours of tags are too pale on a light background. Where the rest of the text is dark, darken them.
Colour Label::ColourOf(const TextLayout::Letter& letter) const {
    if (!letter.OwnColour) return m_colour;
    const Colour depth = m_colour.G < 0.5f ? Colour{0.88f, 0.7f, 0.7f} : Colour{};
    return *letter.OwnColour * depth.WithAlpha(m_colour.A);
}

void Label::DrawLetters(Painter& painter, Colour colour, Vector2 offset, int outline) const {
    const bool isBackground = outline > 0 || offset != Vector2{};
    const float unit = 1 / m_letterScale;
    const bool isExact = m_letterScale == painter.PixelsPerUnit();
    for (const TextLayout::Line& line : Layout().Lines()) {
        const Vector2 start = LineStart(line) + offset;
        // Leaves room for outlines and slanted letters.
        const float height = line.Height;
        if (painter.IsOutside(
                {start.X - height, start.Y - line.Top - 2 * height, line.Width + 2 * height, 3 * height}))
            continue;
        for (size_t index = line.First; index < line.End; ++index) {
            const TextLayout::Letter& letter = m_layout.Letters()[index];
            if (letter.Character == '\n') continue;
            const Glyph& glyph = Font::GetGlyph(
                letter.Character, static_cast<int>(std::lround(letter.FontSize * m_letterScale)),
                letter.IsBold, outline);
            if (!glyph.Image) continue;
            const Colour own = isBackground ? colour.WithAlpha(colour.A * m_colour.A) : ColourOf(letter);
            const Vector2 place{start.X + letter.Position.X, start.Y - letter.Position.Y};
            const Vector2 corner = place + glyph.Corner * unit;
            const Rectangle part{0, 0, glyph.Image->Size().X, glyph.Image->Size().Y};
            if (letter.IsSlanted)
                painter.DrawPart(
                    *glyph.Image, part,
                    Transform{unit, 0, unit * 0.2f, unit, corner.X + glyph.Corner.Y * unit * 0.2f, corner.Y},
                    own, m_material);
            else if (isExact)
                painter.DrawExact(*glyph.Image, part, corner, own, m_material);
            else
                painter.DrawPart(*glyph.Image, part, Transform{unit, 0, 0, unit, corner.X, corner.Y}, own,
                                 m_material);
        }
    }
}

} // namespace Engine
