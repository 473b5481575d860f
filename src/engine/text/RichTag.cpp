#include "engine/text/RichTag.h"

#include <charconv>

namespace Engine {
namespace {

constexpr struct {
    std::string_view Name;
    Colour Value;
} NamedColours[] = {
    {"red", {1, 0, 0}},  {"yellow", {1, 0.92f, 0.016f}}, {"orange", {1, 0.65f, 0}}, {"green", {0, 0.5f, 0}},
    {"lime", {0, 1, 0}}, {"white", {1, 1, 1}},           {"cyan", {0, 1, 1}},
};

constexpr struct {
    std::string_view Name;
    RichTag::Kind What;
} Names[] = {
    {"color", RichTag::Kind::Colour},
    {"size", RichTag::Kind::Size},
    {"b", RichTag::Kind::Bold},
    {"i", RichTag::Kind::Italic},
};

template <class Number> bool Read(std::string_view text, Number& number, auto... form) {
    const char* end = text.data() + text.size();
    const auto [next, error] = std::from_chars(text.data(), end, number, form...);
    return error == std::errc() && next == end;
}

std::optional<Colour> ReadColour(std::string_view text) {
    uint32_t code = 0;
    if (text.size() == 7 && text.front() == '#' && Read(text.substr(1), code, 16)) {
        const auto part = [code](int shift) { return static_cast<float>(code >> shift & 0xff) / 255; };
        return Colour{part(16), part(8), part(0)};
    }
    for (const auto& [name, value] : NamedColours)
        if (name == text) return value;
    return {};
}

// What stands between < and >.
std::optional<RichTag> Read(std::string_view inside) {
    if (inside.starts_with('#')) {
        const std::optional<Colour> colour = ReadColour(inside);
        return colour ? std::optional(RichTag{.NewColour = *colour}) : std::nullopt;
    }
    const bool isEnd = inside.starts_with('/');
    if (isEnd) inside.remove_prefix(1);
    const size_t equals = inside.find('=');
    const std::string_view value = equals == std::string_view::npos ? "" : inside.substr(equals + 1);
    for (const auto& [name, what] : Names) {
        if (inside.substr(0, equals) != name) continue;
        RichTag tag{.What = what, .IsEnd = isEnd};
        const bool takesValue = !isEnd && (what == RichTag::Kind::Colour || what == RichTag::Kind::Size);
        if (takesValue != (equals != std::string_view::npos)) return {};
        if (takesValue && what == RichTag::Kind::Size && !(Read(value, tag.NewSize) && tag.NewSize > 0))
            return {};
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
    constexpr size_t LongestTag = 24;
    if (!text.starts_with('<')) return {};
    const size_t end = text.substr(0, LongestTag).find('>');
    if (end == std::string_view::npos) return {};
    const std::optional<RichTag> tag = Read(text.substr(1, end - 1));
    if (tag) text.remove_prefix(end + 1);
    return tag;
}

std::string PlainInRichText(std::string_view text) {
    std::string plain;
    for (const char letter : text) {
        plain += letter;
        if (letter == '<') plain += "\u2060";
    }
    return plain;
}

} // namespace Engine
