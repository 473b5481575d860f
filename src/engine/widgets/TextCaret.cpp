#include "engine/widgets/TextCaret.h"

#include "engine/draw/Painter.h"
#include "engine/stage/SceneObject.h"
#include "engine/time/Clock.h"

#include <cmath>

namespace Engine {
namespace {

constexpr Colour CaretTint{0.29f, 0.19f, 0.25f, 1};
constexpr Colour SelectionTint{0.16f, 0.62f, 0.58f, 0.3f};
constexpr float CaretWidth = 2.5f;
constexpr float UnderlineHeight = 0.06f; // as a share of the line's
constexpr float Blink = 1.1f;            // seconds from one appearance to the next

} // namespace

COMPONENT_TYPE(TextCaret, Graphic);

void TextCaret::Follow(Label& label) {
    m_label = label;
    const SceneObject& from = label.Host();
    Host().SetAnchors(from.AnchorMin(), from.AnchorMax());
    Host().SetPivot(from.Pivot());
    Host().SetSizeDelta(from.SizeDelta());
    Host().SetAnchoredPosition(from.AnchoredPosition());
}

void TextCaret::Show(size_t caret, Span marked, Span composed) {
    m_caret = caret;
    m_selection = marked;
    m_composed = composed;
    m_blinkStart = Clock::RealSeconds();
}

const TextLayout::Line& TextCaret::LineOf(size_t character) const {
    const std::vector<TextLayout::Line>& lines = m_label->Layout().Lines();
    for (const TextLayout::Line& line : lines)
        if (character < line.End) return line;
    return lines.back();
}

float TextCaret::LeftOf(const TextLayout::Line& line, size_t character) const {
    const float start = m_label->LineStart(line).X;
    if (line.First == line.End) return start;
    const auto& letters = m_label->Layout().Letters();
    if (character < line.End) return start + letters[character].Position.X;
    const TextLayout::Letter& last = letters[line.End - 1];
    return start + last.Position.X + last.Advance;
}

Rectangle TextCaret::Area() const {
    if (!m_label || m_label->Layout().Lines().empty()) return Host().Area();
    const TextLayout::Line& line = LineOf(m_caret);
    const float top = m_label->LineStart(line).Y - line.Top;
    return {LeftOf(line, m_caret), top - line.Height, CaretWidth, line.Height};
}

size_t TextCaret::CharacterAt(Vector2 point) const {
    if (!m_label || m_label->Layout().Lines().empty()) return 0;
    const auto& lines = m_label->Layout().Lines();
    const TextLayout::Line* line = &lines.front();
    for (const TextLayout::Line& lower : lines)
        if (point.Y < m_label->LineStart(lower).Y - lower.Top) line = &lower;
    const auto& letters = m_label->Layout().Letters();
    size_t character = line->First;
    while (character < line->End && letters[character].Character != '\n' &&
           LeftOf(*line, character) + letters[character].Advance / 2 < point.X)
        ++character;
    return character;
}

// Fills the lower part of the lines that the span covers.
void TextCaret::FillSpan(Painter& painter, Span span, float shareOfHeight, Colour colour) const {
    for (const TextLayout::Line& line : m_label->Layout().Lines()) {
        const size_t first = std::max(span.First, line.First), end = std::min(span.End, line.End);
        if (first >= end) continue;
        const float left = LeftOf(line, first), bottom = m_label->LineStart(line).Y - line.Top - line.Height;
        painter.Fill({left, bottom, LeftOf(line, end) - left, line.Height * shareOfHeight},
                     colour.WithAlpha(colour.A * m_colour.A));
    }
}

void TextCaret::DrawOn(Painter& painter) {
    if (!m_label) return;
    FillSpan(painter, m_selection, /*shareOfHeight=*/1, SelectionTint);
    FillSpan(painter, m_composed, UnderlineHeight, CaretTint);
    const double passed = Clock::RealSeconds() - m_blinkStart;
    if (std::fmod(passed, Blink) < Blink / 2) painter.Fill(Area(), CaretTint.WithAlpha(m_colour.A));
}

} // namespace Engine
