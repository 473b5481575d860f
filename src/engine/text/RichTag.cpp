#include "engine/text/RichTag.h"

#include <charconv>

namespace Engine {
namespace {

constexpr float LargestSize = 400;

// Softer than the pure colours, to be readable on both dark and light backgrounds.
constexpr struct {
    std::string_view Name;
    uint32_t Code;
} NamedColours[] = {
    {"red", 0xff5a46},  {"yellow", 0xffd84a}, {"orange", 0xff9f2e}, {"green", 0x4fae4c},
    {"lime", 0x8fe06a}, {"white", 0xffffff},  {"cyan", 0x6fd8f0},
};

constexpr struct {
    std::string_view Name;
    RichTag::Kind What;
} TagNames[] = {
    {"color", RichTag::Kind::Colour},
    {"size", RichTag::Kind::Size},
    {"b", RichTag::Kind::Bold},
    {"i", RichTag::Kind::Italic},
};

template <class Number> bool ReadNumber(std::string_view text, Number& number, auto... form) {
    const char* end = text.data() + text.size();
    const auto [next, error] = std::from_chars(text.data(), end, number, form...);
    return error == std::errc() && next == end;
}

Colour ColourOf(uint32_t code) {
    const auto part = [code](int shift) { return static_cast<float>(code >> shift & 0xff) / 255; };
    return {part(16), part(8), part(0)};
}

std::optional<Colour> ReadColour(std::string_view text) {
    uint32_t code = 0;
    if (text.size() == 7 && text.front() == '#' && ReadNumber(text.substr(1), code, /*base=*/16))
        return ColourOf(code);
    for (const auto& named : NamedColours)
        if (named.Name == text) return ColourOf(named.Code);
    return {};
}

// Parses the part between < and >.
std::optional<RichTag> ReadTag(std::string_view inside) {
    if (inside.starts_with('#')) {
        const std::optional<Colour> colour = ReadColour(inside);
        return colour ? std::optional(RichTag{.NewColour = *colour}) : std::nullopt;
    }
    const bool isEnd = inside.starts_with('/');
    if (isEnd) inside.remove_prefix(1);
    const size_t equals = inside.find('=');
    const bool hasValue = equals != std::string_view::npos;
    const std::string_view value = hasValue ? inside.substr(equals + 1) : "";
    for (const auto& [name, what] : TagNames) {
        if (inside.substr(0, equals) != name) continue;
        RichTag tag{.What = what, .IsEnd = isEnd};
        const bool takesValue = !isEnd && (what == RichTag::Kind::Colour || what == RichTag::Kind::Size);
        if (takesValue != hasValue) return {};
        if (takesValue && what == RichTag::Kind::Size) {
            const bool isNumber = ReadNumber(value, tag.NewSize);
            if (!isNumber || !(tag.NewSize >= 1 && tag.NewSize <= LargestSize)) return {};
        }
        if (takesValue && what == RichTag::Kind::Colour) {
            const std::optional<Colour> colour = ReadColour(value);
            if (!colour) return {};
            tag.NewColour = *colour;
        }
        return tag;
    }
    return {};
}

} // namespace

std::optional<RichTag> TakeRichTag(std::string_view& text) {
    constexpr size_t LongestTag = 32;
    if (!text.starts_with('<')) return {};
    const size_t end = text.substr(0, LongestTag).find('>');
    if (end == std::string_view::npos) return {};
    const std::optional<RichTag> tag = ReadTag(text.substr(1, end - 1));
    if (tag) text.remove_prefix(end + 1);
    return tag;
}

std::string EscapeRichText(std::string_view text) {
    std::string plain;
    for (const char letter : text) {
        plain += letter;
        if (letter == '<') plain += "\u2060"; // WordJoiner
    }
    return plain;
}

} // namespace Engine
