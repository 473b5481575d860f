#include "engine/draw/TextTags.h"

#include <charconv>

namespace Engine {
namespace {

using Kind = TextTags::Look::Kind;

constexpr size_t LongestTag = 32;
constexpr float LargestSize = 400;

std::optional<Colour> ColourOf(std::string_view name) {
    // Softer than their names, to be read on dark ground and on light.
    static constexpr std::pair<std::string_view, uint32_t> Names[] = {
        {"red", 0xff5a46},  {"yellow", 0xffd84a}, {"orange", 0xff9f2e}, {"green", 0x4fae4c},
        {"lime", 0x8fe06a}, {"white", 0xffffff},  {"cyan", 0x6fd8f0}};
    uint32_t value = 0;
    if (name.size() == 7 && name[0] == '#') {
        const auto [end, error] = std::from_chars(name.data() + 1, name.data() + 7, value, 16);
        if (error != std::errc() || end != name.data() + 7) return {};
    } else {
        const auto found = std::find_if(std::begin(Names), std::end(Names),
                                        [&](const auto& entry) { return entry.first == name; });
        if (found == std::end(Names)) return {};
        value = found->second;
    }
    const auto part = [&](int shift) { return static_cast<float>(value >> shift & 255) / 255; };
    return Colour{part(16), part(8), part(0), 1};
}

Kind KindOf(std::string_view closing) {
    if (closing == "/color") return Kind::Colour;
    if (closing == "/size") return Kind::Size;
    if (closing == "/b") return Kind::Bold;
    if (closing == "/i") return Kind::Slanted;
    return Kind::Plain;
}

} // namespace

size_t TextTags::Follow(std::string_view text) {
    const size_t end = text.substr(0, LongestTag).find('>');
    if (text.empty() || text[0] != '<' || end == std::string_view::npos || end < 2) return 0;
    const std::string_view tag = text.substr(1, end - 1);
    return (tag[0] == '/' ? Close(tag) : Open(tag)) ? end + 1 : 0;
}

bool TextTags::Open(std::string_view tag) {
    Look look = Now();
    if (tag == "b") {
        look.Opened = Kind::Bold;
        look.IsBold = true;
    } else if (tag == "i") {
        look.Opened = Kind::Slanted;
        look.IsSlanted = true;
    } else if (tag.starts_with("size=")) {
        look.Opened = Kind::Size;
        const char* const last = tag.data() + tag.size();
        const auto [end, error] = std::from_chars(tag.data() + 5, last, look.Size);
        if (error != std::errc() || end != last || !(look.Size >= 1 && look.Size <= LargestSize))
            return false;
    } else {
        look.Opened = Kind::Colour;
        look.OwnColour = ColourOf(tag.starts_with("color=") ? tag.substr(6) : tag[0] == '#' ? tag : "");
        if (!look.OwnColour) return false;
    }
    m_looks.push_back(look);
    return true;
}

// The nearest tag of its kind ends; those opened inside it go on.
bool TextTags::Close(std::string_view tag) {
    const Kind kind = KindOf(tag);
    if (kind == Kind::Plain) return false;
    for (size_t index = m_looks.size(); index-- > 1;) {
        if (m_looks[index].Opened != kind) continue;
        const Look& outer = m_looks[index - 1];
        for (size_t inner = index + 1; inner < m_looks.size(); ++inner) {
            Look& look = m_looks[inner];
            if (kind == Kind::Colour) look.OwnColour = outer.OwnColour;
            if (kind == Kind::Size) look.Size = outer.Size;
            if (kind == Kind::Bold) look.IsBold = outer.IsBold;
            if (kind == Kind::Slanted) look.IsSlanted = outer.IsSlanted;
        }
        m_looks.erase(m_looks.begin() + static_cast<ptrdiff_t>(index));
        return true;
    }
    return false;
}

} // namespace Engine
