#pragma once

#include "tools/sounds/StereoSound.h"

#include <string_view>

namespace Tools {

// Somebody of Velmora. Its people speak a language of their own: syllables with a melody.
struct Speaker {
    float Pitch = 230; // Hz
    float Range = 5;   // semitones that the voice rises and falls
    float Size = 1;    // of the head: 0.85 is a grown man, 1.15 a child
    float Pace = 6.5f; // syllables a second
    float Breath = 0.08f;
    float Loudness = -13; // LUFS

    // By its name in small letters; raises ScoreError for what speakers lack or nobody could have.
    void Set(std::string_view name, float value);
};

// "haru mina-, so te?": syllables as they are written, "-" draws one out, "," pauses; "?" asks and "!" calls.
// Raises ScoreError for what nobody can pronounce.
StereoSound Speak(const Speaker& speaker, std::string_view line);

} // namespace Tools
