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

// Returns the place of one of several players, from -1 (left) to 1 (right).
float PlaceOf(int player, int players) {
    return players == 1 ? 0 : 2.0f * static_cast<float>(player) / (players - 1.0f) - 1;
}

// Smooths the jump of a saw or square wave, which would otherwise cause aliasing (the method is known as
// PolyBLEP). A step is how far the phase moves from one sample to the next.
float RoundOff(float phase, float step) {
    if (phase < step) { // just after the jump
        const float t = phase / step;
        return t + t - t * t - 1;
    }
    if (phase > 1 - step) { // just before it
        const float t = (phase - 1) / step;
        return t * t + t + t + 1;
    }
    return 0;
}

// Returns a wave's value from -1 to 1; the phase goes from 0 to 1.
float Wave(Layer::Source kind, float phase, float step) {
    switch (kind) {
    case Layer::Source::Triangle:
        return 1 - 4 * std::abs(phase - 0.5f);
    case Layer::Source::Square: { // it jumps twice, up at 0 and down at 0.5
        const float fromMiddle = phase < 0.5f ? phase + 0.5f : phase - 0.5f;
        return (phase < 0.5f ? 1.0f : -1.0f) + RoundOff(phase, step) - RoundOff(fromMiddle, step);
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

// A frequency at which the mouth resonates.
struct Formant {
    float Hertz, Level, Sharpness;
};

std::span<const Formant> MouthFormants(char vowel) {
    // The frequency, level and sharpness of each formant.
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

// What one side of a layer passes through, left or right: the mouth of a singing voice, then the filters.
class SideFilters {
public:
    explicit SideFilters(const Layer& layer) : m_layer(layer) {
        if (layer.Kind == Layer::Source::Vowel) m_formants = MouthFormants(layer.Mouth);
        for (size_t i = 0; i < m_formants.size(); ++i)
            m_mouth[i].Tune(m_formants[i].Hertz, m_formants[i].Sharpness);
    }

    void Tune(float seconds, float frequency, float brightness) {
        if (m_layer.Low.IsSet()) m_low.Tune(m_layer.Low.At(seconds, frequency) * brightness, m_layer.Edge);
        if (m_layer.High.IsSet()) m_high.Tune(m_layer.High.At(seconds, frequency), 0.7f);
        if (m_layer.Band.IsSet()) m_band.Tune(m_layer.Band.At(seconds, frequency), m_layer.Edge);
    }

    float Pass(float sample) {
        if (!m_formants.empty()) sample = Sing(sample);
        if (m_layer.Low.IsSet()) sample = m_low.Split(sample).Low;
        if (m_layer.High.IsSet()) sample = m_high.Split(sample).High;
        if (m_layer.Band.IsSet()) sample = m_band.Split(sample).Band;
        return sample;
    }

private:
    float Sing(float sample) {
        constexpr float gain = 1.6f; // makes up for some of what the mouth takes away
        float sung = 0;
        for (size_t i = 0; i < m_formants.size(); ++i)
            sung += m_mouth[i].Split(sample).Band * m_formants[i].Level;
        return sung * gain;
    }

    const Layer& m_layer;
    std::span<const Formant> m_formants; // empty unless the layer sings
    Filter m_mouth[4], m_low, m_high, m_band;
};

// One of the players of an oscillator, each slightly out of tune.
struct Player {
    float Phase, Detune;
    float Left, Right; // loudness on either side
};

std::vector<Player> SeatPlayers(const Layer& layer, Noise& noise) {
    std::vector<Player> players;
    const float share = 1 / std::sqrt(static_cast<float>(layer.Voices));
    for (int i = 0; i < layer.Voices; ++i) {
        const float place = PlaceOf(i, layer.Voices);
        players.push_back({.Phase = layer.Voices == 1 ? 0 : noise.Next() * 0.5f + 0.5f,
                           .Detune = CentsToRatio(place * layer.Spread / 2),
                           .Left = share * std::sqrt(1 - place * 0.8f),
                           .Right = share * std::sqrt(1 + place * 0.8f)});
    }
    return players;
}

// The vibrato sets in a moment after the note begins, and grows. Returns a factor for the frequency.
float VibratoAt(float seconds, float cents) {
    constexpr float delay = 0.15f, growth = 2.5f, hertz = 5.3f;
    const float depth = std::min(1.0f, std::max(0.0f, seconds - delay) * growth);
    return CentsToRatio(cents * depth * std::sin(Turn * hertz * seconds));
}

// Moves a phase on and keeps it between 0 and 1.
void Advance(float& phase, float step) {
    phase += step;
    phase -= std::floor(phase);
}

// Adds an oscillator or noise, with its players spread from left to right.
void AddWave(StereoSound& sound, const Layer& layer, float frequency, size_t held, float strength,
             uint32_t seed) {
    Noise noise(seed);
    std::vector<Player> players = SeatPlayers(layer, noise);
    const bool isMono = layer.Voices == 1 && layer.Kind != Layer::Source::Noise;
    SideFilters filters[2] = {SideFilters(layer), SideFilters(layer)};
    Envelope envelope(layer, held);
    // A harder touch sounds brighter, not only louder.
    const float brightness = 0.55f + 0.6f * strength;
    float tone = frequency, bend = 0, bendPhase = 0;
    const size_t start = Samples(layer.Delay);
    for (size_t i = 0; start + i < sound.Length(); ++i) {
        if (i % CurveStride == 0) {
            const float seconds = static_cast<float>(i) / Rate;
            tone = layer.Hertz.IsSet() ? layer.Hertz.At(seconds) : frequency * layer.Pitch.At(seconds);
            if (layer.Vibrato > 0) tone *= VibratoAt(seconds, layer.Vibrato);
            bend = layer.Bend.IsSet() ? layer.Bend.At(seconds) * brightness : 0;
            for (SideFilters& side : filters) side.Tune(seconds, frequency, brightness);
        }

        float sides[2] = {0, 0};
        if (layer.Kind == Layer::Source::Noise) {
            sides[0] = noise.Next();
            sides[1] = layer.Voices == 1 ? sides[0] : noise.Next();
        } else {
            float shift = 0; // of the phase, by the second oscillator
            if (bend != 0) {
                Advance(bendPhase, tone * layer.Ratio / Rate);
                shift = bend * std::sin(Turn * bendPhase) / Turn;
            }
            for (Player& player : players) {
                // A tone needs more than two samples for each of its waves.
                const float step = std::min(0.45f, tone * player.Detune / Rate);
                Advance(player.Phase, step);
                float phase = player.Phase;
                Advance(phase, shift);
                const float sample = Wave(layer.Kind, phase, step);
                sides[0] += sample * player.Left;
                sides[1] += sample * player.Right;
            }
        }

        const float level = envelope.Next() * layer.Level;
        sides[0] = filters[0].Pass(sides[0]) * level;
        sides[1] = isMono ? sides[0] : filters[1].Pass(sides[1]) * level;
        sound.Left[start + i] += sides[0];
        sound.Right[start + i] += sides[1];
    }
}

// A tone that fades by itself.
struct Partial {
    float Hertz, Amplitude;
    float Seconds; // until it has faded by 60 dB
};

// Adds a partial. Its tone is the height of a point that circles around the centre and slowly approaches it.
void AddPartial(const Partial& partial, float toLeft, float toRight, std::vector<float>& left,
                std::vector<float>& right) {
    constexpr float sixtyDecibels = 6.9f; // the natural logarithm of a factor of 1000
    const float damping = std::exp(-sixtyDecibels / (partial.Seconds * Rate));
    const float turn = Turn * partial.Hertz / Rate;
    const float cosine = std::cos(turn) * damping, sine = std::sin(turn) * damping;
    float x = partial.Amplitude, y = 0;
    const size_t audible = std::min(left.size(), Samples(partial.Seconds * 1.2f));
    for (size_t i = 0; i < audible; ++i) {
        const float next = x * cosine - y * sine;
        y = x * sine + y * cosine;
        x = next;
        left[i] += y * toLeft;
        right[i] += y * toRight;
    }
}

// Every partial of a string or bar is a tone that fades by itself, the high ones first.
void AddString(StereoSound& sound, const Layer& layer, float frequency, size_t held, float strength) {
    constexpr float middleC = 262, highest = 15000; // Hz
    const bool isString = layer.Partials.empty();   // else a bar or bell
    const size_t count = isString ? 30 : layer.Partials.size();
    const float base = layer.Hertz.IsSet() ? layer.Hertz.At(0) : frequency * layer.Pitch.At(0);
    const float ring = layer.Ring * std::pow(middleC / base, 0.55f); // high tones fade sooner
    const float bright = std::clamp(layer.Bright * (0.6f + 0.55f * strength), 0.05f, 0.98f);
    const size_t start = Samples(layer.Delay);
    if (start >= sound.Length()) return;
    const size_t length = std::min(sound.Length() - start, Samples(ring * 1.2f));
    std::vector<float> left(length), right(length);

    for (int voice = 0; voice < layer.Voices; ++voice) {
        const float place = PlaceOf(voice, layer.Voices);
        const float detune = CentsToRatio(place * layer.Spread / 2);
        const float toLeft = std::sqrt(1 - place * 0.5f) / static_cast<float>(layer.Voices);
        const float toRight = std::sqrt(1 + place * 0.5f) / static_cast<float>(layer.Voices);
        for (size_t k = 0; k < count; ++k) {
            const float number = static_cast<float>(k + 1);
            // The stiffer the string, the further its high partials are apart.
            const float multiple =
                isString ? number * std::sqrt(1 + layer.Stiff * 0.001f * number * number) : layer.Partials[k];
            const float hertz = base * detune * multiple;
            if (hertz > highest) break;
            // A string vibrates least in the partials that stand still where it is struck.
            const float struck =
                isString ? std::sin(std::numbers::pi_v<float> * number * layer.Place) / number : 1 / number;
            AddPartial({.Hertz = hertz,
                        .Amplitude = struck * std::pow(bright, number - 1),
                        .Seconds = ring / (1 + (multiple - 1) * 0.35f)},
                       toLeft, toRight, left, right);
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

    // Each layer of each note gets noise of its own, but the same in every build.
    uint32_t seed = static_cast<uint32_t>(frequency * 16) * 2654435761u;
    for (const Layer& layer : instrument.Layers) {
        seed += 40503;
        if (layer.Kind == Layer::Source::String)
            AddString(sound, layer, frequency, held, strength);
        else
            AddWave(sound, layer, frequency, held, strength, seed);
    }

    const float drive = 1 + 4 * instrument.Drive;
    // The root takes back some of the loudness that the drive adds.
    const auto saturate = [drive](float sample) { return std::tanh(sample * drive) / std::sqrt(drive); };
    for (std::vector<float>* side : {&sound.Left, &sound.Right})
        for (float& sample : *side) sample = (instrument.Drive > 0 ? saturate(sample) : sample) * strength;
    return sound;
}

} // namespace Tools
