#pragma once

#include "engine/data/Field.h"

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

enum class TextAlignment : int32_t {
    UpperLeft,
    UpperCentre,
    UpperRight,
    MiddleLeft,
    MiddleCentre,
    MiddleRight,
    LowerLeft,
    LowerCentre,
    LowerRight,
};
template <> inline constexpr std::array<std::string_view, 9> EnumNames<TextAlignment>{
    "upperLeft",   "upperCentre", "upperRight",  "middleLeft", "middleCentre",
    "middleRight", "lowerLeft",   "lowerCentre", "lowerRight"};

// What the size of a text depends on, apart from the text itself.
struct TextStyle {
    float FontSize = 24;
    float LineSpacing = 1;
    bool IsRich = true;
    bool IsBold = false;
    float WrapWidth = 0; // 0: only line feeds begin a new line

    friend bool operator==(const TextStyle&, const TextStyle&) = default;
};

// The letters of a text, each at its place.
//
// Lines can break between Japanese characters and at spaces; a word longer than a line is broken at the
// line's end. Breaks at the end of a phrase are preferred if the text needs no additional line for them.
// In a rich text these tags change the look: <color=red> (yellow, orange, green, lime, white, cyan),
// <color=#RRGGBB>, <size=30>, <b> and <i>, each up to its closing tag, and <#RRGGBB>, which colours the rest.
// Anything else between < and > is plain text.
class TextLayout {
public:
    struct Letter {
        char32_t Character;
        size_t Offset;    // of its first byte in the text
        Vector2 Position; // on the baseline; x from the line's left end, y down from the text's top
        float Advance;
        float FontSize;
        bool IsBold, IsSlanted;
        std::optional<Colour> OwnColour;
    };
    struct Line {
        size_t First, End;        // letters
        float Width, Top, Height; // Width excludes trailing spaces
    };

    TextLayout() = default;
    TextLayout(std::string text, const TextStyle& style);

    bool Matches(std::string_view text, const TextStyle& style) const {
        return !m_lines.empty() && m_text == text && m_style == style;
    }
    const std::vector<Letter>& Letters() const { return m_letters; }
    const std::vector<Line>& Lines() const { return m_lines; }
    Vector2 Size() const { return m_size; }

private:
    void ReadLetters();
    void BreakLines();
    std::vector<size_t> FindLineEnds(bool mindsPhrases) const;
    void EndLine(size_t first, size_t end);

    std::string m_text;
    TextStyle m_style;
    std::vector<Letter> m_letters; // line feeds included, with no width
    std::vector<Line> m_lines;
    Vector2 m_size;
};

} // namespace Engine
