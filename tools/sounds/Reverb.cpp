#include "tools/sounds/Reverb.h"

#include <cmath>

namespace Tools {

Reverb::Reverb(float seconds) {
    // Lengths without common factors, so that no tone stands out.
    constexpr size_t Echoes[8] = {1423, 1637, 1861, 2053, 2311, 2579, 2837, 3169};
    constexpr size_t Diffusers[4] = {149, 211, 347, 491};
    for (size_t i = 0; i < 8; ++i) {
        m_echoes[i].Samples.resize(Echoes[i]);
        // After the given time, an echo has lost 60 dB, a factor of 1000.
        m_losses[i] = std::pow(10.0f, -3.0f * static_cast<float>(Echoes[i]) / (seconds * StereoSound::Rate));
    }
    for (size_t side = 0; side < 2; ++side) {
        m_preDelays[side].Samples.resize(side == 0 ? 790 : 860); // 18 and 20 ms
        for (size_t i = 0; i < 4; ++i) m_diffusers[side][i].Samples.resize(Diffusers[i] + side * 23);
    }
}

// An all-pass filter: spreads a sound over time without changing its tone.
float Reverb::Diffuse(Delay& delay, float sample) {
    constexpr float feedback = 0.62f;
    const float late = delay.Read();
    const float kept = sample + late * feedback;
    delay.Write(kept);
    return late - kept * feedback;
}

void Reverb::Apply(StereoSound& sound) {
    constexpr float treble = 0.42f; // how much of it an echo keeps; with 1 it would lose none
    constexpr float inputLevel = 0.35f, outputLevel = 2;
    constexpr float exchange = 0.25f; // feeds the echoes to each other without making them louder
    for (size_t i = 0; i < sound.Length(); ++i) {
        float input[2] = {sound.Left[i], sound.Right[i]};
        for (size_t side = 0; side < 2; ++side) {
            const float direct = input[side];
            input[side] = m_preDelays[side].Read();
            m_preDelays[side].Write(direct);
            for (Delay& diffuser : m_diffusers[side]) input[side] = Diffuse(diffuser, input[side]);
        }

        float echoes[8], sum = 0;
        for (size_t k = 0; k < 8; ++k) {
            m_dull[k] += treble * (m_echoes[k].Read() - m_dull[k]);
            echoes[k] = m_dull[k] * m_losses[k];
            sum += echoes[k];
        }
        for (size_t k = 0; k < 8; ++k) // the even echoes are on the left, the odd ones on the right
            m_echoes[k].Write(input[k % 2] * inputLevel + echoes[k] - sum * exchange);

        sound.Left[i] = outputLevel * (echoes[0] - echoes[2] + echoes[4] - echoes[6]);
        sound.Right[i] = outputLevel * (echoes[1] - echoes[3] + echoes[5] - echoes[7]);
    }
}

} // namespace Tools
