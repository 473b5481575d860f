#include "engine/draw/TextLayout.h"

namespace Engine {
namespace {

char32_t NextCharacter(std::string_view text, size_t& offset) {
    const auto first = static_cast<unsigned char>(text[offset++]);
    const int more = first >= 0xf0 ? 3 : first >= 0xe0 ? 2 : first >= 0xc0 ? 1 : 0;
    char32_t character = more == 0 ? first : first & (0x3f >> more);
    for (int index = 0; index < more && offset < text.size(); ++index)
        character = character << 6 | (static_cast<unsigned char>(text[offset++]) & 0x3f);
    return character;
}

} // namespace

TextLayout::TextLayout(TextStyle style) : m_style(std::move(style)) {
    const float lineHeight = Font::LineHeight(m_style.FontSize) * m_style.LineSpacing;
    Line line{0, 0, 0, 0, lineHeight};
    const auto endLine = [&] {
        line.Count = m_letters.size() - line.First;
        m_lines.push_back(line);
        m_size = {std::max(m_size.X, line.Width), line.Top + line.Height};
        line = {m_letters.size(), 0, 0, line.Top + lineHeight, lineHeight};
    };
    for (size_t offset = 0; offset < m_style.Text.size();) {
        const size_t start = offset;
        const char32_t character = NextCharacter(m_style.Text, offset);
        if (character == '\n') {
            endLine();
            continue;
        }
        const float advance = Font::Advance(character, m_style.FontSize, m_style.IsBold);
        if (m_style.WrapWidth > 0 && line.Width + advance > m_style.WrapWidth && line.Width > 0) endLine();
        m_letters.push_back({character,
                             start,
                             {line.Width, line.Top + Font::Ascent(m_style.FontSize)},
                             advance,
                             m_style.FontSize,
                             m_style.IsBold,
                             false,
                             {}});
        line.Width += advance;
    }
    endLine();
}

} // namespace Engine
