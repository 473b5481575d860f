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
        const std::string_view glide = text.substr(0, end);
        const size_t colon = std::min(glide.find(':'), glide.size());
        const float target = readValue(glide.substr(0, colon));
        curve.m_glides.push_back({target, ReadNumber(glide.substr(std::min(colon + 1, glide.size())))});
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
        // The ear hears steps of pitch and loudness as ratios.
        value = value > 0 && glide.Target > 0 ? value * std::pow(glide.Target / value, part)
                                              : value + (glide.Target - value) * part;
        break;
    }
    return m_followsNote ? value * noteFrequency : value;
}

} // namespace Tools
