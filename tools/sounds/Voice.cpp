#include "tools/sounds/Voice.h"

#include "tools/sounds/Noise.h"
#include "tools/sounds/ScoreError.h"
#include "tools/sounds/Studio.h"

#include <array>
#include <cmath>
#include <numbers>
#include <string>
#include <vector>

namespace Tools {
namespace {

constexpr size_t MouthStride = 44; // samples between updates of the mouth: 1 ms

// The state of the throat and the mouth at one moment. Between moments it changes gradually.
struct Mouth {
    std::array<float, 3> Formants{500, 1500, 2700};
    float Tone = 0;   // of the vocal cords
    float Breath = 0; // through the whole mouth
    float Hiss = 0;   // at the teeth
    float HissHertz = 5000;
};

struct Moment {
    float Time;
    Mouth Shape;
};

struct Consonant {
    std::string_view Name;
    float Seconds;
    float Tone, Breath, Hiss, HissHertz;
    float Closed = 0;                       // seconds of silence before it bursts
    std::array<float, 3> Formants{0, 0, 0}; // zeros: those of the vowel
};

// The first that fits is used, so "sh" comes before "s".
constexpr Consonant Consonants[] = {
    {"sh", 0.1f, 0, 0.1f, 0.5f, 3300},
    {"ch", 0.06f, 0, 0.1f, 0.6f, 3600, 0.035f},
    {"ts", 0.06f, 0, 0.05f, 0.5f, 6200, 0.035f},
    {"k", 0.03f, 0, 0.3f, 0.4f, 2100, 0.045f},
    {"g", 0.025f, 0.3f, 0.05f, 0.2f, 1900, 0, {280, 1900, 2500}},
    {"s", 0.09f, 0, 0.05f, 0.4f, 6500},
    {"z", 0.07f, 0.35f, 0.05f, 0.25f, 6000, 0, {300, 1500, 2600}},
    {"j", 0.055f, 0.3f, 0.05f, 0.35f, 3400, 0, {290, 2000, 2900}},
    {"t", 0.02f, 0, 0.2f, 0.45f, 4600, 0.045f},
    {"d", 0.025f, 0.35f, 0.05f, 0.15f, 3800, 0, {280, 1700, 2700}},
    {"n", 0.06f, 0.45f, 0, 0, 5000, 0, {270, 1450, 2300}},
    {"h", 0.06f, 0, 0.6f, 0, 5000},
    {"b", 0.03f, 0.35f, 0, 0.05f, 900, 0, {260, 800, 2300}},
    {"p", 0.02f, 0, 0.35f, 0.2f, 900, 0.045f},
    {"m", 0.065f, 0.45f, 0, 0, 5000, 0, {260, 1000, 2200}},
    {"y", 0.055f, 0.7f, 0, 0, 5000, 0, {290, 2400, 3100}},
    {"r", 0.028f, 0.35f, 0, 0, 5000, 0, {380, 1500, 2200}},
    {"w", 0.05f, 0.65f, 0, 0, 5000, 0, {310, 700, 2500}},
};

struct Vowel {
    char Name;
    std::array<float, 3> Formants;
};
constexpr Vowel Vowels[] = {{'a', {820, 1350, 2850}},
                            {'i', {330, 2550, 3250}},
                            {'u', {380, 1250, 2700}},
                            {'e', {520, 2080, 2850}},
                            {'o', {530, 930, 2750}}};

// Plans a line: the movements of the mouth, and the melody of the sentence.
class Speech {
public:
    Speech(const Speaker& speaker, std::string_view line) : m_speaker(speaker) {
        Add({});
        for (size_t i = 0; i < line.size();) i += ReadSign(line.substr(i));
        EndPhrase(EndOfLine);
        m_time += 0.06f;
        Add({});
    }

    float Seconds() const { return m_time; }

    Mouth ShapeAt(float time) const {
        size_t next = 1;
        while (next + 1 < m_moments.size() && m_moments[next].Time < time) ++next;
        const Moment &from = m_moments[next - 1], &to = m_moments[next];
        const float span = to.Time - from.Time;
        const float part = span > 0 ? std::clamp((time - from.Time) / span, 0.0f, 1.0f) : 1;
        const auto glide = [part](float a, float b) { return a + (b - a) * part; };
        Mouth shape;
        for (size_t i = 0; i < 3; ++i)
            shape.Formants[i] = glide(from.Shape.Formants[i], to.Shape.Formants[i]);
        shape.Tone = glide(from.Shape.Tone, to.Shape.Tone);
        shape.Breath = glide(from.Shape.Breath, to.Shape.Breath);
        shape.Hiss = glide(from.Shape.Hiss, to.Shape.Hiss);
        shape.HissHertz = to.Shape.HissHertz;
        return shape;
    }

    // Semitones above the speaker's own pitch.
    float MelodyAt(float time) const {
        float before = 0, beforeTime = 0;
        for (const auto& [nextTime, next] : m_melody) {
            if (time < nextTime)
                return before + (next - before) * (time - beforeTime) / (nextTime - beforeTime);
            before = next;
            beforeTime = nextTime;
        }
        return before;
    }

private:
    static constexpr char EndOfLine = 0;     // in place of the sign that ends a phrase
    static constexpr float Opening = 0.032f; // seconds that the mouth takes to open for a vowel

    void Add(const Mouth& shape) { m_moments.push_back({m_time, shape}); }

    // Reads a syllable or a sign and returns how many letters it has.
    size_t ReadSign(std::string_view rest) {
        const char sign = rest.front();
        if (sign == ' ') return 1;
        if (sign == '-') { // the syllable goes on
            m_time += 0.7f / m_speaker.Pace;
            Add(m_moments.back().Shape);
            return 1;
        }
        if (sign == ',' || sign == '?' || sign == '!') {
            EndPhrase(sign);
            return 1;
        }
        const bool isVowel = std::string_view("aiueo").find(sign) != std::string_view::npos;
        const bool isDouble = rest.size() > 1 && rest[1] == sign;
        if (isDouble && !isVowel && sign != 'n') { // "tte"
            Hold();
            return 1;
        }

        const Consonant* consonant = nullptr;
        for (const Consonant& known : Consonants)
            if (!consonant && rest.starts_with(known.Name)) consonant = &known;
        const size_t length = consonant ? consonant->Name.size() : 0;
        const Vowel* vowel = nullptr;
        for (const Vowel& known : Vowels)
            if (length < rest.size() && rest[length] == known.Name) vowel = &known;
        if (vowel) {
            Say(consonant, *vowel);
            return length + 1;
        }
        if (sign != 'n') throw ScoreError("can't pronounce \"" + std::string(rest) + "\"");
        Hum(*consonant); // only "n" needs no vowel
        return 1;
    }

    // A syllable. The consonant may be null.
    void Say(const Consonant* consonant, const Vowel& vowel) {
        const float beat = 1 / m_speaker.Pace;
        Mouth open;
        open.Formants = vowel.Formants;
        open.Tone = 1;
        open.Breath = m_speaker.Breath;
        const float spent = consonant ? SayConsonant(*consonant, open) : 0;
        m_syllables.push_back(m_time);
        m_time += Opening;
        Add(open);
        m_time += std::max(0.05f, beat - spent - Opening);
        Add(open);
    }

    // Returns roughly how many seconds it takes. Meanwhile the mouth already takes the shape of the vowel.
    float SayConsonant(const Consonant& consonant, const Mouth& vowel) {
        constexpr float closing = 0.012f, burst = 0.003f, transition = 0.025f; // seconds
        Mouth shape = vowel;
        if (consonant.Formants[0] > 0) shape.Formants = consonant.Formants;
        const bool bursts = consonant.Closed > 0;
        if (bursts) {
            Mouth closed = shape;
            closed.Tone = closed.Breath = 0;
            m_time += closing;
            Add(closed);
            m_time += consonant.Closed;
            Add(closed);
        }
        shape.Tone = consonant.Tone;
        shape.Breath = consonant.Breath;
        shape.Hiss = consonant.Hiss;
        shape.HissHertz = consonant.HissHertz;
        m_time += bursts ? burst : transition;
        Add(shape);
        m_time += consonant.Seconds;
        Add(shape);
        return consonant.Closed + consonant.Seconds + transition;
    }

    // A double consonant: the mouth stays shut for a moment.
    void Hold() {
        Mouth shut = m_moments.back().Shape;
        shut.Tone = shut.Breath = shut.Hiss = 0;
        m_time += 0.015f;
        Add(shut);
        m_time += 0.4f / m_speaker.Pace;
        Add(shut);
    }

    // A consonant that is a syllable by itself.
    void Hum(const Consonant& consonant) {
        Mouth shape;
        shape.Formants = consonant.Formants;
        shape.Tone = consonant.Tone;
        m_time += 0.03f;
        Add(shape);
        m_time += 0.6f / m_speaker.Pace;
        Add(shape);
    }

    // Returns where the voice ends a phrase, as a share of the speaker's range.
    static float LastHeight(char sign) {
        switch (sign) {
        case '?':
            return 1.1f;
        case '!':
            return 0.2f;
        case ',':
            return 0.1f;
        default:
            return -0.65f;
        }
    }

    // Plans the phrase's melody and closes the mouth. The voice starts in the middle, rises to the second
    // syllable and falls towards the end, or rises for a question.
    void EndPhrase(char sign) {
        if (m_syllables.empty()) return;
        const float lift = sign == '!' ? 0.45f : 0;
        for (size_t i = 0; i < m_syllables.size(); ++i) {
            const float part =
                static_cast<float>(i) / static_cast<float>(std::max<size_t>(1, m_syllables.size() - 1));
            const float wave = i % 2 == 1 ? 0.28f : 0;
            // As a share of the speaker's range.
            const float height = (i == 0 ? 0.1f : 0.6f - 0.9f * part) + wave + lift;
            m_melody.emplace_back(m_syllables[i], height * m_speaker.Range);
        }
        m_melody.emplace_back(m_time, LastHeight(sign) * m_speaker.Range);
        m_syllables.clear();

        Mouth closing = m_moments.back().Shape;
        closing.Tone = closing.Hiss = 0;
        closing.Breath *= 0.5f;
        m_time += 0.07f;
        Add(closing);
        if (sign == EndOfLine) return;

        // A pause before the next phrase.
        m_time += sign == ',' ? 0.1f : 0.14f;
        closing.Breath = 0;
        Add(closing);
    }

    const Speaker& m_speaker;
    std::vector<Moment> m_moments;
    std::vector<std::pair<float, float>> m_melody; // times and semitones
    std::vector<float> m_syllables;                // when those of the current phrase begin
    float m_time = 0.01f;
};

// One formant: a frequency at which the throat resonates.
class Resonance {
public:
    void Tune(float hertz, float width) {
        const float radius = std::exp(-std::numbers::pi_v<float> * width / Rate);
        m_c = -radius * radius;
        m_b = 2 * radius * std::cos(2 * std::numbers::pi_v<float> * hertz / Rate);
        m_a = 1 - m_b - m_c;
    }
    float Next(float sample) {
        const float ringing = m_a * sample + m_b * m_last + m_c * m_beforeLast;
        m_beforeLast = m_last;
        return m_last = ringing;
    }

private:
    float m_a = 1, m_b = 0, m_c = 0; // shares of the input and of the last two results in the next one
    float m_last = 0, m_beforeLast = 0;
};

constexpr float CordsOpen = 0.62f; // share of each vibration during which the vocal cords are open

// How fast the air flow between the vocal cords changes: slowly as it swells, abruptly when they close.
float GlottalPulse(float phase) {
    if (phase >= CordsOpen) return 0;
    const float t = phase / CordsOpen;
    return 2 * t - 3 * t * t;
}

} // namespace

void Speaker::Set(std::string_view name, float value) {
    struct Setting {
        std::string_view Name;
        float Speaker::*Member;
        float Least, Most;
    };
    static constexpr Setting Settings[] = {
        {"pitch", &Speaker::Pitch, 50, 800},          {"range", &Speaker::Range, 0, 24},
        {"size", &Speaker::FormantScale, 0.5f, 1.6f}, {"pace", &Speaker::Pace, 1, 20},
        {"breath", &Speaker::Breath, 0, 1},           {"loudness", &Speaker::Loudness, -60, -5},
    };
    for (const Setting& setting : Settings) {
        if (setting.Name != name) continue;
        if (!(value >= setting.Least && value <= setting.Most))
            throw ScoreError("the value is out of range: " + std::string(name));
        this->*setting.Member = value;
        return;
    }
    throw ScoreError("unknown setting of a speaker: " + std::string(name));
}

StereoSound Speak(const Speaker& speaker, std::string_view line) {
    const Speech speech(speaker, line);
    if (speech.Seconds() < 0.1f) throw ScoreError("the text is too short");
    StereoSound sound(static_cast<size_t>((speech.Seconds() + 0.1f) * Rate));

    std::array<Resonance, 5> throat; // the first three formants move, the others don't
    throat[3].Tune(3900 * speaker.FormantScale, /*width=*/260);
    throat[4].Tune(4900 * speaker.FormantScale, /*width=*/350);
    Resonance teeth;
    // The seed depends only on the line and its speaker, so every build makes the same sound.
    Noise noise(static_cast<uint32_t>(line.size() * 31 + static_cast<size_t>(speaker.Pitch)));
    Mouth shape;
    float phase = 0, step = 0, softened = 0, tremble = 0, lastSample = 0, lastHiss = 0;
    for (size_t i = 0; i < sound.Length(); ++i) {
        if (i % MouthStride == 0) {
            const float time = static_cast<float>(i) / Rate;
            shape = speech.ShapeAt(time);
            // No voice holds its pitch exactly.
            tremble += 0.05f * (noise.Next() - tremble);
            const float vibrato = 0.12f * std::sin(2 * std::numbers::pi_v<float> * 5.5f * time);
            const float semitones = speech.MelodyAt(time) + vibrato + tremble * 0.8f;
            step = speaker.Pitch * std::exp2(semitones / 12) / Rate;

            constexpr float Widths[3] = {80, 110, 170};
            for (size_t k = 0; k < 3; ++k)
                throat[k].Tune(shape.Formants[k] * speaker.FormantScale, Widths[k]);
            teeth.Tune(shape.HissHertz, /*width=*/1400);
        }
        phase += step;
        phase -= std::floor(phase);
        // The vocal cords are soft, so they don't close abruptly.
        softened += 0.7f * (GlottalPulse(phase) - softened);
        const float air = noise.Next();
        const float airFlow = phase < CordsOpen ? 1 : 0.4f;
        float sample = softened * shape.Tone + air * 0.35f * shape.Breath * airFlow;
        for (Resonance& formant : throat) sample = formant.Next(sample);
        // High frequencies radiate better from the lips.
        const float radiated = sample - 0.85f * lastSample;
        lastSample = sample;
        const float hiss = teeth.Next(air);
        const float out = radiated + (hiss - lastHiss) * 0.12f * shape.Hiss;
        lastHiss = hiss;
        sound.Left[i] = sound.Right[i] = out;
    }
    Master(sound, speaker.Loudness, /*isMusic=*/false);
    return sound;
}

} // namespace Tools
