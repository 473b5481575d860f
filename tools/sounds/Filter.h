#pragma once

#include "tools/sounds/StereoSound.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace Tools {

// A state-variable filter, which splits a sound into its low, middle and high frequencies.
class Filter {
public:
    void Tune(float hertz, float resonance) {
        constexpr float lowest = 15;
        constexpr float highest = 0.45f * StereoSound::Rate; // at half the rate, the tangent is infinite
        m_pace = std::tan(std::numbers::pi_v<float> * std::clamp(hertz, lowest, highest) / StereoSound::Rate);
        m_damping = 1 / std::max(resonance, 0.3f);
        m_scale = 1 / (1 + m_pace * (m_pace + m_damping));
    }

    struct Parts {
        float Low, Band, High; // the band has a peak gain of 1
    };
    Parts Split(float sample) {
        const float rest = sample - m_second;
        const float band = m_scale * (m_first + m_pace * rest);
        const float low = m_second + m_pace * band;
        m_first = 2 * band - m_first;
        m_second = 2 * low - m_second;
        return {.Low = low, .Band = band * m_damping, .High = sample - m_damping * band - low};
    }

private:
    float m_pace = 0;                // how fast the state follows the sound: grows with the frequency
    float m_damping = 1;             // 1 / resonance
    float m_scale = 1;               // follows from the two
    float m_first = 0, m_second = 0; // the state
};

} // namespace Tools
