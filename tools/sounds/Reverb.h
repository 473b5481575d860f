#pragma once

#include "tools/sounds/StereoSound.h"

#include <array>
#include <vector>

namespace Tools {

// The reverb of the room in which everything is played: eight echoes that feed each other and lose their
// treble.
class Reverb {
public:
    explicit Reverb(float seconds);
    // Replaces the sound with its reverb.
    void Apply(StereoSound& sound);

private:
    struct Delay {
        std::vector<float> Samples;
        size_t Position = 0;
        float Read() const { return Samples[Position]; }
        void Write(float sample) {
            Samples[Position] = sample;
            if (++Position == Samples.size()) Position = 0;
        }
    };
    static float Diffuse(Delay& delay, float sample);

    std::array<Delay, 8> m_echoes;
    std::array<float, 8> m_losses{}, m_dull{};
    std::array<Delay, 4> m_diffusers[2];
    Delay m_preDelays[2];
};

} // namespace Tools
