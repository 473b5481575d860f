#pragma once

#include "tools/sounds/StereoSound.h"

#include <cmath>
#include <numbers>

namespace Tools {

// A state-variable filter, which splits a sound into its low, middle and high frequencies.
class Filter {
public:
    void Tune(float hertz, float resonance) {
        const float limited = std::min(std::max(hertz, 15.0f), 0.45f * StereoSound::Rate);
        m_g = std::tan(std::numbers::pi_v<float> * limited / StereoSound::Rate);
        m_k = 1 / std::max(resonance, 0.3f);
        m_a = 1 / (1 + m_g * (m_g + m_k));
    }

    struct Parts {
        float Low, Band, High; // the band has a peak gain of 1
    };
    Parts Split(float sample) {
        const float rest = sample - m_second;
        const float band = m_a * (m_first + m_g * rest);
        const float low = m_second + m_g * band;
        m_first = 2 * band - m_first;
        m_second = 2 * low - m_second;
        return {low, band * m_k, sample - m_k * band - low};
    }

private:
    float m_g = 0, m_k = 1, m_a = 1;
    float m_first = 0, m_second = 0;
};

} // namespace Tools
