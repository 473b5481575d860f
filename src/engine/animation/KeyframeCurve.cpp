#include "engine/animation/KeyframeCurve.h"

#include "engine/text/Format.h"
#include "engine/text/Utf.h"

#include <charconv>

namespace Engine {
namespace {

std::string_view TakeWord(std::string_view& text) {
    const size_t start = std::min(text.find_first_not_of(" \t\n"), text.size());
    text.remove_prefix(start);
    const std::string_view word = text.substr(0, text.find_first_of(" \t\n"));
    text.remove_prefix(word.size());
    return word;
}

auto FirstAfter(std::span<const KeyframeCurve::Key> keys, float time) {
    return std::upper_bound(keys.begin(), keys.end(), time,
                            [](float moment, const KeyframeCurve::Key& key) { return moment < key.Time; });
}

} // namespace

float ReadFloat(std::string_view word) {
    float number = 0;
    const auto [end, error] = std::from_chars(word.data(), word.data() + word.size(), number);
    if (error != std::errc() || end != word.data() + word.size() || !std::isfinite(number))
        throw FormatError("\"" + std::string(word) + "\" isn't a number");
    return number;
}

std::vector<KeyframeCurve::Words> KeyframeCurve::Split(std::string_view text) {
    std::vector<Words> keys;
    for (size_t start = 0; start <= text.size();) {
        const size_t end = std::min(text.find(',', start), text.size());
        std::string_view key = text.substr(start, end - start); // such as "0.5 -40 out"
        start = end + 1;
        const float time = ReadFloat(TakeWord(key));
        const std::string_view value = TakeWord(key);
        if (value.empty()) throw FormatError("a key of \"" + std::string(text) + "\" has no value");
        if (time < 0 || (!keys.empty() && time < keys.back().Time))
            throw FormatError("the keys of \"" + std::string(text) + "\" aren't in order of time");
        keys.push_back({time, std::string(value), std::string(Trim(key))});
    }
    return keys;
}

Ease KeyframeCurve::ReadEasing(std::string_view word) {
    static constexpr std::pair<std::string_view, Ease> Words[] = {
        {"", Ease::InOutQuad},   {"line", Ease::Linear},     {"in", Ease::InQuad},
        {"out", Ease::OutQuad},  {"snap", Ease::OutQuint},   {"wind", Ease::InBack},
        {"back", Ease::OutBack}, {"bounce", Ease::OutBounce}};
    for (const auto& [name, ease] : Words)
        if (name == word) return ease;
    throw FormatError("unknown easing \"" + std::string(word) + "\"");
}

float KeyframeCurve::ValueAt(std::span<const Key> keys, float time) {
    const auto next = FirstAfter(keys, time);
    // Before the first key and after the last one, the value stands still.
    if (next == keys.begin() || next == keys.end()) return LastValueAt(keys, time);
    const Key& last = next[-1];
    const float progress = (time - last.Time) / (next->Time - last.Time);
    return last.Value + (next->Value - last.Value) * ApplyEase(next->Easing, progress);
}

float KeyframeCurve::LastValueAt(std::span<const Key> keys, float time) {
    const auto next = FirstAfter(keys, time);
    return next == keys.begin() ? keys.front().Value : next[-1].Value;
}

} // namespace Engine
