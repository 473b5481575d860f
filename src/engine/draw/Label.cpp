#include "engine/draw/Label.h"

#include "engine/draw/Painter.h"
#include "engine/stage/SceneObject.h"

namespace Engine {

COMPONENT_TYPE(Label, Graphic, OPTIONAL_FIELD("text", m_text), OPTIONAL_FIELD("fontSize", m_fontSize),
               OPTIONAL_FIELD("alignment", m_alignment), OPTIONAL_FIELD("rich", m_isRich),
               OPTIONAL_FIELD("wrap", m_wraps), OPTIONAL_FIELD("bold", m_isBold),
               OPTIONAL_FIELD("lineSpacing", m_lineSpacing), OPTIONAL_FIELD("outline", m_outline),
               OPTIONAL_FIELD("shadow", m_shadow));

const TextLayout& Label::Layout() const {
    TextStyle style{.Text = m_text,
                    .FontSize = static_cast<float>(m_fontSize),
                    .LineSpacing = m_lineSpacing,
                    .Alignment = m_alignment,
                    .IsRich = m_isRich,
                    .IsBold = m_isBold,
                    .WrapWidth = m_wraps ? Host().Size().X : 0};
    if (style != m_layout.Style()) m_layout = TextLayout(std::move(style));
    return m_layout;
}

float Label::PreferredWidth() const {
    return TextLayout({.Text = m_text,
                       .FontSize = static_cast<float>(m_fontSize),
                       .IsRich = m_isRich,
                       .IsBold = m_isBold})
        .Size()
        .X;
}

float Label::PreferredHeight() const {
    return Layout().Size().Y;
}

bool Label::Overflows() const {
    const Vector2 size = Layout().Size(), room = Host().Size();
    return size.X > room.X + 0.5f || size.Y > room.Y + 0.5f;
}

void Label::DrawOn(Painter& painter) {
    const Rectangle area = Host().Area();
    if (m_text.empty() || painter.IsOutside(area)) return;
    const TextLayout& layout = Layout();
    const int column = static_cast<int>(m_alignment) % 3, row = static_cast<int>(m_alignment) / 3;
    const float top = area.Top() - (area.Height - layout.Size().Y) * static_cast<float>(row) / 2;
    const float scale = painter.PixelsPerUnit();
    if (scale <= 0) return;
    for (const TextLayout::Line& line : layout.Lines()) {
        const float left = area.X + (area.Width - line.Width) * static_cast<float>(column) / 2;
        for (size_t index = line.First; index < line.First + line.Count; ++index) {
            const TextLayout::Letter& letter = layout.Letters()[index];
            const int pixelSize = std::max(1, static_cast<int>(std::lround(letter.FontSize * scale)));
            const Glyph& glyph = Font::GetGlyph(letter.Character, pixelSize, letter.IsBold);
            painter.DrawExact(*glyph.Sheet, glyph.Part,
                              Vector2{left + letter.Position.X + glyph.Offset.X / scale,
                                      top - letter.Position.Y + glyph.Offset.Y / scale},
                              m_colour, m_material);
        }
    }
}

} // namespace Engine
