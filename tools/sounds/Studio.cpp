#include "tools/sounds/Studio.h"

#include "tools/sounds/Loudness.h"
#include "tools/sounds/Reverb.h"
#include "tools/sounds/Score.h"
#include "tools/sounds/Synthesizer.h"

#include <cmath>
#include <map>
#include <tuple>

namespace Tools {
namespace {

constexpr float Ceiling = 0.84f; // encoding adds a little

float GainFromDecibels(float decibels) {
    return std::pow(10.0f, decibels / 20);
}

// Plays each distinct note only once and reuses it. All instruments are brought to the same loudness first,
// so that their levels in a score say how loud they really are.
class Takes {
public:
    explicit Takes(const Score& score) : m_score(score) {
        constexpr float usualLoudness = -20; // LUFS
        for (const Instrument& instrument : score.Instruments) {
            const float pitch = 12.0f * (instrument.Octave + 1); // the C of its octave
            const StereoSound sample =
                PlayNote(instrument, FrequencyOf(pitch), /*heldSeconds=*/0.4f, /*strength=*/0.8f);
            m_gains.push_back(GainFromDecibels(usualLoudness - MeasureLoudestMoment(sample)) *
                              instrument.Level);
        }
    }

    // Lengths and strengths are rounded, so that more notes are equal.
    const StereoSound& Get(const Note& note) {
        constexpr int lengthsPerSecond = 50, strengths = 12;
        const Instrument& instrument = m_score.Instruments[note.Instrument];
        const int length = static_cast<int>(std::lround(note.Length * instrument.Gate * lengthsPerSecond));
        const int strength = static_cast<int>(std::lround(note.Strength * strengths));
        StereoSound& take = m_takes[{note.Instrument, note.Pitch, length, strength}];
        if (take.Length() == 0)
            take =
                PlayNote(instrument, FrequencyOf(note.Pitch), static_cast<float>(length) / lengthsPerSecond,
                         static_cast<float>(strength) / strengths);
        return take;
    }
    float Gain(const Note& note) const { return m_gains[note.Instrument]; }

private:
    static float FrequencyOf(float pitch) { return 440 * std::exp2((pitch - 69) / 12); }

    const Score& m_score;
    std::vector<float> m_gains;
    std::map<std::tuple<size_t, float, int, int>, StereoSound> m_takes;
};

void Add(std::vector<float>& target, const std::vector<float>& sound, size_t start, float gain) {
    const size_t room = target.size() - std::min(target.size(), start);
    const size_t length = std::min(sound.size(), room);
    for (size_t i = 0; i < length; ++i) target[start + i] += sound[i] * gain;
}

// Mixes whatever rings on after the end of a loop into its beginning.
void Wrap(StereoSound& sound, size_t length) {
    for (std::vector<float>* side : {&sound.Left, &sound.Right})
        for (size_t i = length; i < side->size(); ++i) (*side)[i % length] += (*side)[i];
    sound.Resize(length);
}

// Cuts off the silence at the end and fades out what is left.
void TrimSilence(StereoSound& sound) {
    constexpr float Inaudible = 0.0012f;
    size_t end = sound.Length();
    while (end > 1 && std::abs(sound.Left[end - 1]) < Inaudible && std::abs(sound.Right[end - 1]) < Inaudible)
        --end;
    const size_t fade = std::min<size_t>(end, 1024);
    sound.Resize(end);
    for (size_t i = 0; i < fade; ++i) {
        const float gain = static_cast<float>(i) / static_cast<float>(fade);
        sound.Left[end - 1 - i] *= gain;
        sound.Right[end - 1 - i] *= gain;
    }
}

} // namespace

void Master(StereoSound& sound, float loudness, bool isMusic) {
    const float measured = isMusic ? MeasureWhole(sound) : MeasureLoudestMoment(sound);
    const float gain = GainFromDecibels(loudness - measured);
    for (std::vector<float>* side : {&sound.Left, &sound.Right})
        for (float& sample : *side) sample *= gain;
    Limit(sound, Ceiling);
}

StereoSound Record(const Score& score) {
    const size_t length = static_cast<size_t>(score.Seconds * Rate);
    constexpr float ringing = 3; // seconds for which the last notes may ring on
    const size_t tail = static_cast<size_t>((score.Reverb + ringing) * Rate);
    StereoSound dry(length + tail), room(length + tail); // room: what the reverb gets to hear
    Takes takes(score);
    for (const Note& note : score.Notes) {
        const Instrument& instrument = score.Instruments[note.Instrument];
        const StereoSound& take = takes.Get(note);
        const size_t start = static_cast<size_t>(note.Start * Rate);
        // With roots, both sides together have the same power wherever the instrument stands.
        const float left = std::sqrt(std::clamp(1 - instrument.Pan, 0.0f, 2.0f)) * takes.Gain(note);
        const float right = std::sqrt(std::clamp(1 + instrument.Pan, 0.0f, 2.0f)) * takes.Gain(note);
        Add(dry.Left, take.Left, start, left);
        Add(dry.Right, take.Right, start, right);
        Add(room.Left, take.Left, start, left * instrument.Room);
        Add(room.Right, take.Right, start, right * instrument.Room);
    }

    Reverb reverb(score.Reverb);
    if (score.IsLoop) {
        Wrap(dry, length);
        Wrap(room, length);
        // When the loop begins, the room still echoes the end of the previous round.
        const size_t lead = std::min(length, static_cast<size_t>(score.Reverb * Rate));
        StereoSound before;
        before.Left.assign(room.Left.end() - static_cast<long>(lead), room.Left.end());
        before.Right.assign(room.Right.end() - static_cast<long>(lead), room.Right.end());
        reverb.Apply(before);
    }
    reverb.Apply(room);
    Add(dry.Left, room.Left, /*start=*/0, /*gain=*/1);
    Add(dry.Right, room.Right, /*start=*/0, /*gain=*/1);

    Master(dry, score.Loudness, /*isMusic=*/score.IsLoop);
    if (!score.IsLoop) TrimSilence(dry);
    return dry;
}

} // namespace Tools
