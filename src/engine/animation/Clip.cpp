#include "engine/animation/Clip.h"

#include "engine/data/Json.h"
#include "engine/text/Format.h"

#include <charconv>

namespace Engine {
namespace {

struct ValueName {
    std::string_view Name;
    std::vector<Clip::Value> Values;
};

const std::vector<Clip::Value>& ValuesOf(std::string_view name) {
    using enum Clip::Value;
    static const std::vector<ValueName> names = {
        {"x", {X}},
        {"y", {Y}},
        {"turn", {Turn}},
        {"scale", {ScaleX, ScaleY}},
        {"scaleX", {ScaleX}},
        {"scaleY", {ScaleY}},
        {"width", {Width}},
        {"height", {Height}},
        {"alpha", {Alpha}},
        {"fill", {Fill}},
        {"show", {Shown}},
        {"sprite", {Sprite}},
        {"colour", {Red, Green, Blue}},
    };
    for (const ValueName& entry : names)
        if (entry.Name == name) return entry.Values;
    throw FormatError("unknown property \"" + std::string(name) + "\"");
}

uint32_t ReadColour(std::string_view word) {
    uint32_t colour = 0;
    const char* const end = word.data() + word.size();
    if (word.size() != 6 || std::from_chars(word.data(), end, colour, 16).ptr != end)
        throw FormatError("\"" + std::string(word) + "\" isn't a colour like FFD400");
    return colour;
}

std::vector<Clip::Call> ReadCalls(std::string_view text) {
    std::vector<Clip::Call> calls;
    for (const KeyframeCurve::Words& words : KeyframeCurve::Split(text)) {
        double number = 0;
        std::from_chars(words.Rest.data(), words.Rest.data() + words.Rest.size(), number);
        calls.push_back({words.Time, words.Value, Argument(number, words.Rest)});
    }
    return calls;
}

} // namespace

Clip Clip::Read(const Json& text) {
    Clip clip;
    const auto readValue = [&](Value moves, const std::string& word) {
        if (moves >= Value::Red && moves <= Value::Blue) {
            const int shift = 16 - 8 * (static_cast<int>(moves) - static_cast<int>(Value::Red));
            return static_cast<float>(ReadColour(word) >> shift & 255) / 255;
        }
        if (moves != Value::Sprite) return ReadFloat(word);
        const auto found = std::find(clip.PictureNames.begin(), clip.PictureNames.end(), word);
        const auto place = static_cast<float>(found - clip.PictureNames.begin());
        if (found == clip.PictureNames.end()) clip.PictureNames.push_back(word);
        return place;
    };
    clip.IsCycle = text.Has("cycle");
    clip.Length = static_cast<float>(text[clip.IsCycle ? "cycle" : "length"].Number());
    for (const auto& [key, value] : text.Members()) {
        if (key == "cycle" || key == "length" || key == "then" || key == "ways") continue;
        if (key == "calls") {
            clip.Calls = ReadCalls(value.Text());
            continue;
        }
        const size_t point = key.rfind('.');
        const std::string node = point == std::string::npos ? "" : key.substr(0, point);
        for (const Value moves : ValuesOf(std::string_view(key).substr(point + 1))) {
            std::vector<KeyframeCurve::Key> keys;
            for (const KeyframeCurve::Words& words : KeyframeCurve::Split(value.Text()))
                keys.push_back(
                    {words.Time, readValue(moves, words.Value), KeyframeCurve::ReadEasing(words.Rest)});
            // A cycle returns to where it began.
            if (clip.IsCycle && keys.back().Time < clip.Length)
                keys.push_back({clip.Length, keys.front().Value});
            clip.Tracks.push_back({node, moves, KeyframeCurve(std::move(keys))});
        }
    }
    for (const Track& track : clip.Tracks)
        if (!clip.IsCycle) clip.Length = std::max(clip.Length, track.Line.Keys().back().Time);
    if (!clip.IsCycle && !clip.Calls.empty()) clip.Length = std::max(clip.Length, clip.Calls.back().Time);
    if (clip.IsCycle && !(clip.Length >= 0.01f)) throw FormatError("a cycle must last at least 0.01 seconds");
    return clip;
}

} // namespace Engine
