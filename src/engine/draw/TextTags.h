#pragma once

#include "engine/text/RichTag.h"

#include <vector>

namespace Engine {

// The look that the tags of a rich text have built up so far.
class TextTags {
public:
    TextTags(float fontSize, bool isBold) : m_looks{{.Size = fontSize, .IsBold = isBold}} {}

    struct Look {
        RichTag::Kind Opened{}; // the tag that began it
        std::optional<Colour> OwnColour;
        float Size = 0;
        bool IsBold = false, IsSlanted = false;
    };
    const Look& Current() const { return m_looks.back(); }

    // Applies the tag at the start of the text and returns its length. Returns 0 when there is no tag, or a
    // closing tag that closes nothing.
    size_t ApplyTag(std::string_view text);

private:
    void Open(const RichTag& tag);
    bool Close(RichTag::Kind kind);

    std::vector<Look> m_looks;
};

} // namespace Engine
