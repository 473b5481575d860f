#pragma once

#include "engine/Math.h"

#include <optional>
#include <string_view>
#include <vector>

namespace Engine {

// The look that the tags of a rich text have built up so far.
class TextTags {
public:
    TextTags(float fontSize, bool isBold) : m_looks{{.Size = fontSize, .IsBold = isBold}} {}

    struct Look {
        enum class Kind { Plain, Colour, Size, Bold, Slanted } Opened = Kind::Plain;
        std::optional<Colour> OwnColour;
        float Size = 0;
        bool IsBold = false, IsSlanted = false;
    };
    const Look& Now() const { return m_looks.back(); }

    // How long the tag is that the text begins with, after following it; 0 when that is no tag.
    size_t Follow(std::string_view text);

private:
    bool Open(std::string_view tag);
    bool Close(std::string_view tag);

    std::vector<Look> m_looks;
};

} // namespace Engine
