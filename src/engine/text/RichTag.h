#pragma once

#include "engine/Math.h"

#include <optional>
#include <string>
#include <string_view>

namespace Engine {

// A mark inside a text that changes its look: <color=red>, <color=#RRGGBB>, <size=N>, <b> and <i>, each up to
// </color> and so on. The short form <#RRGGBB> needs no end.
struct RichTag {
    enum class Kind { Colour, Size, Bold, Italic };

    Kind What = Kind::Colour;
    bool IsEnd = false;
    Colour NewColour;
    float NewSize = 0;
};

// Takes a tag off the text when one stands at its start. Anything else, a cut-off tag too, is plain text.
std::optional<RichTag> TakeRichTag(std::string_view& text);

// What a player has written, such as a name, for use within a text that has tags: it is shown as it is and
// changes no looks.
std::string PlainInRichText(std::string_view text);
inline constexpr char32_t WordJoiner = 0x2060; // unseen; parts what would be a tag

} // namespace Engine
