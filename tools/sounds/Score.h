#pragma once

#include "tools/sounds/Instrument.h"

#include <filesystem>
#include <string>
#include <vector>

namespace Tools {

struct Note {
    size_t Instrument;
    float Start, Length; // seconds
    float Pitch;         // semitones; 60 is middle C
    float Strength;      // 0 to 1
};

// A piece of music or an effect, ready to be played.
struct Score {
    std::vector<Instrument> Instruments;
    std::vector<Note> Notes;
    float Seconds = 0;
    bool IsLoop = false;  // what rings on after the end is heard at the beginning
    float Loudness = -16; // LUFS
    float Reverb = 1.8f;  // seconds until the reverb has faded

    // Throws ScoreError with file, line and reason.
    static Score Read(const std::filesystem::path& file);
    // Returns the text of the file and of all files that it uses.
    static std::string TextOf(const std::filesystem::path& file);
};

} // namespace Tools
