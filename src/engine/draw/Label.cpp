#include "engine/draw/Label.h"

#include "engine/draw/Font.h"
#include "engine/draw/Painter.h"
#include "engine/draw/Picture.h"
#include "engine/draw/Screen.h"
#include "engine/stage/SceneObject.h"

namespace Engine {
namespace {

constexpr Vector2 ShadowOffset{1.5f, -1.5f};
constexpr float Slant = 0.2f; // how far a letter leans to the right, as a share of its height

} // namespace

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
    if (m_fits && !m_text.empty()) {
        const float fullWidth = Update(m_unwrapped, style).Size().X;
        style.FontSize *= std::min(1.0f, room / std::max(1.0f, fullWidth));
    }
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
    constexpr float Tolerance = 0.5f;
    const Vector2 size = Layout().Size(), room = Host().Size();
    return size.X > room.X + Tolerance || size.Y > room.Y + Tolerance;
}

// The line comes from Layout(), so m_layout is up to date.
Vector2 Label::LineStart(const TextLayout::Line& line) const {
    const Rectangle area = Host().Area();
    // TextAlignment lists three rows from the top down, each from left to right.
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

    if (m_shadow.A > 0) DrawLetters(painter, m_shadow, ShadowOffset, /*outline=*/0);
    if (m_outline.A > 0) {
        const int pixels = std::max(1, static_cast<int>(std::lround(m_outlineWidth * m_letterScale)));
        DrawLetters(painter, m_outline, /*offset=*/{}, pixels);
    }
    DrawLetters(painter, /*colour=*/{}, /*offset=*/{}, /*outline=*/0); // each letter in its own colour
}

// The colours of tags are too pale on a light background. Where the rest of the text is dark, darken them.
Colour Label::ColourOf(const TextLayout::Letter& letter) const {
    if (!letter.OwnColour) return m_colour;
    const Colour depth = m_colour.G < 0.5f ? Colour{0.88f, 0.7f, 0.7f} : Colour{};
    return *letter.OwnColour * depth.WithAlpha(m_colour.A);
}

void Label::DrawLetters(Painter& painter, Colour colour, Vector2 offset, int outline) const {
    const bool isBackground = outline > 0 || offset != Vector2{}; // an outline or a shadow
    const float pixel = 1 / m_letterScale; // of a letter's picture, in the object's units
    const bool isExact = m_letterScale == painter.PixelsPerUnit();
    for (const TextLayout::Line& line : Layout().Lines()) {
        const Vector2 start = LineStart(line) + offset;
        // Leaves room for outlines and slanted letters.
        const float height = line.Height;
        const Rectangle area{start.X - height, start.Y - line.Top - 2 * height, line.Width + 2 * height,
                             3 * height};
        if (painter.IsOutside(area)) continue;
        for (size_t index = line.First; index < line.End; ++index) {
            const TextLayout::Letter& letter = m_layout.Letters()[index];
            if (letter.Character == '\n') continue;
            const Glyph& glyph = Font::GetGlyph(
                letter.Character, static_cast<int>(std::lround(letter.FontSize * m_letterScale)),
                letter.IsBold, outline);
            if (!glyph.Image) continue;

            const Colour tint = isBackground ? colour.WithAlpha(colour.A * m_colour.A) : ColourOf(letter);
            const Vector2 place{start.X + letter.Position.X, start.Y - letter.Position.Y};
            const Vector2 corner = place + glyph.Corner * pixel;
            const Rectangle whole{0, 0, glyph.Image->Size().X, glyph.Image->Size().Y};
            if (letter.IsSlanted)
                painter.DrawPart(*glyph.Image, whole,
                                 Transform{pixel, 0, pixel * Slant, pixel,
                                           corner.X + glyph.Corner.Y * pixel * Slant, corner.Y},
                                 tint, m_material);
            else if (isExact)
                painter.DrawExact(*glyph.Image, whole, corner, tint, m_material);
            else
                painter.DrawPart(*glyph.Image, whole, Transform{pixel, 0, 0, pixel, corner.X, corner.Y}, tint,
                                 m_material);
        }
    }
}

} // namespace Engine
