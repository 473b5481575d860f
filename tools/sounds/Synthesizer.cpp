#include "tools/sounds/Synthesizer.h"

#include "tools/sounds/Filter.h"
#include "tools/sounds/Instrument.h"
#include "tools/sounds/Noise.h"

#include <numbers>

namespace Tools {
namespace {

constexpr float Turn = 2 * std::numbers::pi_v<float>;
constexpr size_t CurveStride = 32; // samples between updates of the curves

float CentsToRatio(float cents) {
    return std::exp2(cents / 1200);
}

size_t Samples(float seconds) {
    return static_cast<size_t>(std::max(0.0f, seconds) * Rate);
}

// Smooths the jump of a saw or square wave, which would otherwise cause aliasing.
float RoundOff(float phase, float step) {
    if (phase < step) {
        const float t = phase / step;
        return t + t - t * t - 1;
    }
    if (phase > 1 - step) {
        const float t = (phase - 1) / step;
        return t * t + t + t + 1;
    }
    return 0;
}

float Wave(Layer::Source kind, float phase, float step) {
    switch (kind) {
    case Layer::Source::Triangle:
        return 1 - 4 * std::abs(phase - 0.5f);
    case Layer::Source::Square: {
        const float other = phase < 0.5f ? phase + 0.5f : phase - 0.5f;
        return (phase < 0.5f ? 1.0f : -1.0f) + RoundOff(phase, step) - RoundOff(other, step);
    }
    case Layer::Source::Saw:
    case Layer::Source::Vowel:
        return 2 * phase - 1 - RoundOff(phase, step);
    default:
        return std::sin(Turn * phase);
    }
}

// The loudness of a layer over time, from its start to the end of its release.
class Envelope {
public:
    Envelope(const Layer& layer, size_t held)
        : m_attackStep(1 / std::max(1.0f, layer.Attack * Rate)), m_sustain(layer.Sustain),
          m_decay(std::exp(-3 / std::max(1.0f, layer.Decay * Rate))),
          m_release(std::exp(-6 / std::max(1.0f, layer.Release * Rate))), m_held(held) {}

    float Next() {
        if (m_position++ >= m_held) return m_level *= m_release;
        if (m_isRising) {
            m_level += m_attackStep;
            if (m_level >= 1) {
                m_level = 1;
                m_isRising = false;
            }
        } else {
            m_level = m_sustain + (m_level - m_sustain) * m_decay;
        }
        return m_level;
    }

private:
    float m_attackStep, m_sustain, m_decay, m_release;
    size_t m_held, m_position = 0;
    float m_level = 0;
    bool m_isRising = true;
};

struct Formant {
    float Hertz, Level, Sharpness;
};

std::span<const Formant> MouthFormants(char vowel) {
    static constexpr Formant A[] = {{800, 1, 8}, {1180, 0.6f, 10}, {2800, 0.22f, 14}, {3700, 0.1f, 16}};
    static constexpr Formant E[] = {{430, 1, 7}, {1950, 0.4f, 14}, {2650, 0.25f, 15}, {3600, 0.1f, 16}};
    static constexpr Formant I[] = {{310, 1, 6}, {2300, 0.3f, 16}, {3050, 0.25f, 16}, {3700, 0.1f, 16}};
    static constexpr Formant O[] = {{480, 1, 7}, {860, 0.5f, 9}, {2650, 0.1f, 14}, {3500, 0.05f, 16}};
    static constexpr Formant U[] = {{340, 1, 6}, {700, 0.35f, 8}, {2500, 0.05f, 14}, {3400, 0.03f, 16}};
    switch (vowel) {
    case 'e':
        return E;
    case 'i':
        return I;
    case 'o':
        return O;
    case 'u':
        return U;
    default:
        return A;
    }
}

// Adds an oscillator or noise, with its players spread from left to right.
void AddWave(StereoSound& sound, const Layer& layer, float frequency, size_t held, float strength,
             uint32_t seed) {
    struct Player {
        float Phase, Detune, Left, Right;
    };
    std::vector<Player> players;
    Noise noise(seed);
    for (int i = 0; i < layer.Voices; ++i) {
        const float place = layer.Voices == 1 ? 0 : 2.0f * static_cast<float>(i) / (layer.Voices - 1.0f) - 1;
        const float share = 1 / std::sqrt(static_cast<float>(layer.Voices));
        players.push_back({layer.Voices == 1 ? 0 : noise.Next() * 0.5f + 0.5f,
                           CentsToRatio(place * layer.Spread / 2), share * std::sqrt((1 - place * 0.8f)),
                           share * std::sqrt((1 + place * 0.8f))});
    }

    const bool isMono = layer.Voices == 1 && layer.Kind != Layer::Source::Noise;
    const std::span<const Formant> formants =
        layer.Kind == Layer::Source::Vowel ? MouthFormants(layer.Mouth) : std::span<const Formant>{};
    Filter filters[2][3], mouth[2][4];
    Envelope envelope(layer, held);
    // A harder touch sounds brighter, not only louder.
    const float brightness = 0.55f + 0.6f * strength;
    float bendPhase = 0, tone = frequency, bend = 0;
    const size_t start = Samples(layer.Delay);
    for (size_t i = 0; start + i < sound.Length(); ++i) {
        if (i % CurveStride == 0) {
            const float seconds = static_cast<float>(i) / Rate;
            tone = layer.Hertz.IsSet() ? layer.Hertz.At(seconds) : frequency * layer.Pitch.At(seconds);
            if (layer.Vibrato > 0) {
                const float depth = std::min(1.0f, std::max(0.0f, seconds - 0.15f) * 2.5f);
                tone *= CentsToRatio(layer.Vibrato * depth * std::sin(Turn * 5.3f * seconds));
            }
            bend = layer.Bend.IsSet() ? layer.Bend.At(seconds) * brightness : 0;
            for (auto& side : filters) {
                if (layer.Low.IsSet())
                    side[0].Tune(layer.Low.At(seconds, frequency) * brightness, layer.Edge);
                if (layer.High.IsSet()) side[1].Tune(layer.High.At(seconds, frequency), 0.7f);
                if (layer.Band.IsSet()) side[2].Tune(layer.Band.At(seconds, frequency), layer.Edge);
            }
            if (i == 0)
                for (auto& side : mouth)
                    for (size_t k = 0; k < formants.size(); ++k)
                        side[k].Tune(formants[k].Hertz, formants[k].Sharpness);
        }

        float sides[2] = {0, 0};
        if (layer.Kind == Layer::Source::Noise) {
            sides[0] = noise.Next();
            sides[1] = layer.Voices == 1 ? sides[0] : noise.Next();
        } else {
            float shift = 0;
            if (bend != 0) {
                bendPhase += tone * layer.Ratio / Rate;
                bendPhase -= std::floor(bendPhase);
                shift = bend * std::sin(Turn * bendPhase) / Turn;
            }
            for (Player& player : players) {
                const float step = std::min(0.45f, tone * player.Detune / Rate);
                player.Phase += step;
                player.Phase -= std::floor(player.Phase);
                float phase = player.Phase + shift;
                phase -= std::floor(phase);
                const float sample = Wave(layer.Kind, phase, step);
                sides[0] += sample * player.Left;
                sides[1] += sample * player.Right;
            }
        }

        const float level = envelope.Next() * layer.Level;
        for (size_t side = 0; side < (isMono ? 1u : 2u); ++side) {
            float sample = sides[side];
            if (!formants.empty()) {
                float sung = 0;
                for (size_t k = 0; k < formants.size(); ++k)
                    sung += mouth[side][k].Split(sample).Band * formants[k].Level;
                sample = sung * 1.6f;
            }
            if (layer.Low.IsSet()) sample = filters[side][0].Split(sample).Low;
            if (layer.High.IsSet()) sample = filters[side][1].Split(sample).High;
            if (layer.Band.IsSet()) sample = filters[side][2].Split(sample).Band;
            sides[side] = sample * level;
        }
        sound.Left[start + i] += sides[0];
        sound.Right[start + i] += isMono ? sides[0] : sides[1];
    }
}

// Every partial of a string or bar is a tone that fades by itself, the high ones first.
void AddString(StereoSound& sound, const Layer& layer, float frequency, size_t held, float strength) {
    const float base = (layer.Hertz.IsSet() ? layer.Hertz.At(0) : frequency * layer.Pitch.At(0));
    const float ring = layer.Ring * std::pow(262 / base, 0.55f);
    const float bright = std::clamp(layer.Bright * (0.6f + 0.55f * strength), 0.05f, 0.98f);
    const size_t count = layer.Partials.empty() ? 30 : layer.Partials.size();
    const size_t start = Samples(layer.Delay);
    if (start >= sound.Length()) return;
    const size_t length = std::min(sound.Length() - start, Samples(ring * 1.2f));
    std::vector<float> left(length), right(length);

    for (int voice = 0; voice < layer.Voices; ++voice) {
        const float place =
            layer.Voices == 1 ? 0 : 2.0f * static_cast<float>(voice) / (layer.Voices - 1.0f) - 1;
        const float detune = CentsToRatio(place * layer.Spread / 2);
        const float toLeft = std::sqrt(1 - place * 0.5f) / static_cast<float>(layer.Voices);
        const float toRight = std::sqrt(1 + place * 0.5f) / static_cast<float>(layer.Voices);
        for (size_t k = 0; k < count; ++k) {
            const float number = static_cast<float>(k + 1);
            const float multiple = layer.Partials.empty()
                                       ? number * std::sqrt(1 + layer.Stiff * 0.001f * number * number)
                                       : layer.Partials[k];
            const float hertz = base * detune * multiple;
            if (hertz > 15000) break;
            const float struck = layer.Partials.empty()
                                     ? std::sin(std::numbers::pi_v<float> * number * layer.Place) / number
                                     : 1 / number;
            const float amplitude = struck * std::pow(bright, number - 1);
            const float fade = ring / (1 + (multiple - 1) * 0.35f);
            const float damping = std::exp(-6.9f / (fade * Rate));
            const float turn = Turn * hertz / Rate;
            const float cosine = std::cos(turn) * damping, sine = std::sin(turn) * damping;
            float x = amplitude, y = 0;
            const size_t audible = std::min(length, Samples(fade * 1.2f));
            for (size_t i = 0; i < audible; ++i) {
                const float next = x * cosine - y * sine;
                y = x * sine + y * cosine;
                x = next;
                left[i] += y * toLeft;
                right[i] += y * toRight;
            }
        }
    }

    Layer shape = layer;
    shape.Sustain = 1; // the partials fade by themselves
    Envelope envelope(shape, held);
    for (size_t i = 0; i < length; ++i) {
        const float level = envelope.Next() * layer.Level;
        sound.Left[start + i] += left[i] * level;
        sound.Right[start + i] += right[i] * level;
    }
}

} // namespace

StereoSound PlayNote(const Instrument& instrument, float frequency, float heldSeconds, float strength) {
    float release = 0;
    for (const Layer& layer : instrument.Layers) release = std::max(release, layer.Delay + layer.Release);
    StereoSound sound(Samples(heldSeconds + release) + 1);
    const size_t held = Samples(heldSeconds);

    uint32_t seed = static_cast<uint32_t>(frequency * 16) * 2654435761u;
    for (const Layer& layer : instrument.Layers) {
        seed += 40503;
        if (layer.Kind == Layer::Source::String)
            AddString(sound, layer, frequency, held, strength);
        else
            AddWave(sound, layer, frequency, held, strength, seed);
    }

    const float drive = 1 + 4 * instrument.Drive;
    for (std::vector<float>* side : {&sound.Left, &sound.Right})
        for (float& sample : *side)
            sample = instrument.Drive > 0 ? std::tanh(sample * drive) / std::sqrt(drive) * strength
                                          : sample * strength;
    return sound;
}

} // namespace Tools
