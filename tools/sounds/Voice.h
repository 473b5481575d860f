#pragma once

#include "tools/sounds/StereoSound.h"

#include <string_view>

namespace Tools {

// The voice of a character. The people of Velmora speak a language of their own: syllables with a melody.
struct Speaker {
    float Pitch = 230;      // Hz
    float Range = 5;        // semitones by which the voice rises and falls
    float FormantScale = 1; // higher for smaller heads: 0.85 is a grown man, 1.15 a child
    float Pace = 6.5f;      // syllables a second
    float Breath = 0.08f;
    float Loudness = -13; // LUFS

    // Sets a value by its name in .voices files: pitch, range, size (FormantScale), pace, breath or
    // loudness. Throws ScoreError for unknown names and impossible values.
    void Set(std::string_view name, float value);
};

// Speaks a line such as "haru mina-, so te?". "-" lengthens a syllable, "," is a pause, "?" makes it a
// question and "!" a call. Throws ScoreError if the line can't be pronounced.
StereoSound Speak(const Speaker& speaker, std::string_view line);

} // namespace Tools
