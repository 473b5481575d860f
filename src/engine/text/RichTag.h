#pragma once

#include "engine/Math.h"

#include <optional>
#include <string>
#include <string_view>

namespace Engine {

// A formatting tag in a text: <color=red>, <color=#RRGGBB>, <size=N>, <b> and <i>, each closed by </color>
// and so on. The short form <#RRGGBB> needs no closing tag.
struct RichTag {
    enum class Kind { Colour, Size, Bold, Italic };

    Kind What = Kind::Colour;
    bool IsEnd = false;
    Colour NewColour;
    float NewSize = 0;
};

// If the text starts with a tag, removes and returns it. Anything else is plain text, even an incomplete tag.
std::optional<RichTag> TakeRichTag(std::string_view& text);

// Escapes what a player has written, such as a name, for use in a text with tags: any tags in it are shown as
// typed and have no effect.
std::string EscapeRichText(std::string_view text);
inline constexpr char32_t WordJoiner = 0x2060; // invisible; put after a < so that no tag is recognised

} // namespace Engine
