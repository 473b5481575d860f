#pragma once

#include "engine/text/RichTag.h"

#include <vector>

namespace Engine {

// The look that the tags of a rich text have built up so far.
class TextTags {
public:
    TextTags(float fontSize, bool isBold) : m_looks{{.Size = fontSize, .IsBold = isBold}} {}

    struct Look {
        RichTag::Kind Opened{}; // by which tag
        std::optional<Colour> OwnColour;
        float Size = 0;
        bool IsBold = false, IsSlanted = false;
    };
    const Look& Now() const { return m_looks.back(); }

    // How long the tag is that the text begins with, after following it; 0 when that is no tag, or the end of
    // nothing.
    size_t Follow(std::string_view text);

private:
    void Open(const RichTag& tag);
    bool Close(RichTag::Kind kind);

    std::vector<Look> m_looks;
};

} // namespace Engine
