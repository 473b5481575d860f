#include "tools/sounds/Curve.h"

#include "tools/sounds/Text.h"

namespace Tools {

Curve Curve::Read(std::string_view text) {
    Curve curve;
    const auto readValue = [&](std::string_view value) {
        if (value.ends_with('x')) {
            curve.m_followsNote = true;
            value.remove_suffix(1);
        }
        return ReadNumber(value);
    };
    size_t end = text.find('>');
    curve.m_start = readValue(text.substr(0, end));
    while (end != std::string_view::npos) {
        text.remove_prefix(end + 1);
        end = text.find('>');
        const std::string_view glide = text.substr(0, end); // "3000:0.2"
        const size_t colon = glide.find(':');
        const float target = readValue(glide.substr(0, colon));
        const std::string_view seconds = colon == glide.npos ? "" : glide.substr(colon + 1);
        curve.m_glides.push_back({target, ReadNumber(seconds)});
    }
    return curve;
}

float Curve::At(float seconds, float noteFrequency) const {
    float value = m_start;
    for (const Glide& glide : m_glides) {
        if (seconds >= glide.Seconds) {
            seconds -= glide.Seconds;
            value = glide.Target;
            continue;
        }
        const float part = seconds / glide.Seconds;
        // The ear hears steps of pitch and loudness as ratios, but there is no ratio to zero.
        const bool hasRatio = value > 0 && glide.Target > 0;
        value =
            hasRatio ? value * std::pow(glide.Target / value, part) : value + (glide.Target - value) * part;
        break;
    }
    return m_followsNote ? value * noteFrequency : value;
}

} // namespace Tools
