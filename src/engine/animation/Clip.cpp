#include "engine/animation/Clip.h"

#include "engine/data/Json.h"
#include "engine/text/Format.h"

#include <charconv>

namespace Engine {
namespace {

constexpr float ShortestCycle = 0.01f;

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

// A picture's value is its index in the list, to which new names are added.
float ReadValue(Clip::Value moves, const std::string& word, std::vector<std::string>& pictureNames) {
    if (moves >= Clip::Value::Red && moves <= Clip::Value::Blue) {
        // The colour is 0xRRGGBB.
        const int shift = 16 - 8 * (static_cast<int>(moves) - static_cast<int>(Clip::Value::Red));
        return static_cast<float>(ReadColour(word) >> shift & 255) / 255;
    }
    if (moves != Clip::Value::Sprite) return ReadFloat(word);
    const auto found = std::find(pictureNames.begin(), pictureNames.end(), word);
    const auto index = static_cast<float>(found - pictureNames.begin());
    if (found == pictureNames.end()) pictureNames.push_back(word);
    return index;
}

} // namespace

Clip Clip::Read(const Json& text) {
    Clip clip;
    clip.IsCycle = text.Has("cycle");
    clip.Length = static_cast<float>(text[clip.IsCycle ? "cycle" : "length"].Number());
    for (const auto& [key, value] : text.Members()) {
        if (key == "cycle" || key == "length" || key == "then" || key == "ways") continue;
        if (key == "calls") {
            clip.Calls = ReadCalls(value.Text());
            continue;
        }

        // A track: the node's path, a point and the property. Without a path, the node is the animator's own.
        const size_t point = key.rfind('.');
        const bool hasNode = point != std::string::npos;
        const std::string node = hasNode ? key.substr(0, point) : "";
        const std::string property = hasNode ? key.substr(point + 1) : key;
        for (const Value moves : ValuesOf(property)) {
            std::vector<KeyframeCurve::Key> keys;
            for (const KeyframeCurve::Words& words : KeyframeCurve::Split(value.Text()))
                keys.push_back({words.Time, ReadValue(moves, words.Value, clip.PictureNames),
                                KeyframeCurve::ReadEasing(words.Rest)});
            // A cycle returns to where it began.
            if (clip.IsCycle && keys.back().Time < clip.Length)
                keys.push_back({clip.Length, keys.front().Value});
            clip.Tracks.push_back({node, moves, KeyframeCurve(std::move(keys))});
        }
    }

    if (clip.IsCycle) {
        if (!(clip.Length >= ShortestCycle)) throw FormatError("a cycle must last at least 0.01 seconds");
        return clip;
    }
    for (const Track& track : clip.Tracks) clip.Length = std::max(clip.Length, track.Line.Keys().back().Time);
    if (!clip.Calls.empty()) clip.Length = std::max(clip.Length, clip.Calls.back().Time);
    return clip;
}

} // namespace Engine
