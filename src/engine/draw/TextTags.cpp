#include "engine/draw/TextTags.h"

namespace Engine {

size_t TextTags::ApplyTag(std::string_view text) {
    std::string_view rest = text;
    const std::optional<RichTag> tag = TakeRichTag(rest);
    // An end tag that closes nothing is plain text, too.
    if (!tag || (tag->IsEnd && !Close(tag->What))) return 0;
    if (!tag->IsEnd) Open(*tag);
    return text.size() - rest.size();
}

void TextTags::Open(const RichTag& tag) {
    Look look = Current();
    look.Opened = tag.What;
    switch (tag.What) {
    case RichTag::Kind::Colour:
        look.OwnColour = tag.NewColour;
        break;
    case RichTag::Kind::Size:
        look.Size = tag.NewSize;
        break;
    case RichTag::Kind::Bold:
        look.IsBold = true;
        break;
    case RichTag::Kind::Italic:
        look.IsSlanted = true;
        break;
    }
    m_looks.push_back(look);
}

// Closes the innermost tag of this kind; tags opened inside it stay in effect.
bool TextTags::Close(RichTag::Kind kind) {
    for (size_t index = m_looks.size(); index-- > 1;) {
        if (m_looks[index].Opened != kind) continue;
        // The looks inside it have inherited what it changed.
        const Look& outer = m_looks[index - 1];
        for (size_t inner = index + 1; inner < m_looks.size(); ++inner) {
            Look& look = m_looks[inner];
            switch (kind) {
            case RichTag::Kind::Colour:
                look.OwnColour = outer.OwnColour;
                break;
            case RichTag::Kind::Size:
                look.Size = outer.Size;
                break;
            case RichTag::Kind::Bold:
                look.IsBold = outer.IsBold;
                break;
            case RichTag::Kind::Italic:
                look.IsSlanted = outer.IsSlanted;
                break;
            }
        }
        m_looks.erase(m_looks.begin() + static_cast<ptrdiff_t>(index));
        return true;
    }
    return false;
}

} // namespace Engine
