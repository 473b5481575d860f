#pragma once

#include "engine/data/Field.h"
#include "engine/draw/Font.h"

#include <optional>
#include <string>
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

// What a text's look depends on.
struct TextStyle {
    std::string Text;
    float FontSize = 24;
    float LineSpacing = 1;
    TextAlignment Alignment = TextAlignment::MiddleCentre;
    bool IsRich = true;
    bool IsBold = false;
    float WrapWidth = 0; // 0: never

    friend bool operator==(const TextStyle&, const TextStyle&) = default;
};

// The letters of a text, each at its place.
class TextLayout {
public:
    struct Letter {
        char32_t Character;
        size_t Offset;    // of its first byte in the text
        Vector2 Position; // on the base line, from the text's upper left corner
        float Advance;
        float FontSize;
        bool IsBold, IsSlanted;
        std::optional<Colour> OwnColour;
    };
    struct Line {
        size_t First, Count;
        float Width, Top, Height;
    };

    TextLayout() = default;
    explicit TextLayout(TextStyle style);

    const TextStyle& Style() const { return m_style; }
    const std::vector<Letter>& Letters() const { return m_letters; }
    const std::vector<Line>& Lines() const { return m_lines; }
    Vector2 Size() const { return m_size; }

private:
    TextStyle m_style;
    std::vector<Letter> m_letters;
    std::vector<Line> m_lines;
    Vector2 m_size;
};

} // namespace Engine
