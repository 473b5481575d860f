#pragma once

#include "tools/sounds/Voice.h"

#include <filesystem>
#include <string>
#include <vector>

namespace Tools {

// All lines of one speaker, a file NAME.voices:
//
//     speaker pitch 240 range 6 size 1.05 pace 7 breath 0.1
//     401 haru mina-!
//
// A name may be anything that an asset can be called.
struct VoiceBook {
    struct Line {
        std::string Name, Text;
        Speaker By;
        std::string About; // how the speaker is described
        std::string Place; // file and line, for complaints
        StereoSound Speak() const;
    };
    std::vector<Line> Lines;

    static VoiceBook Read(const std::filesystem::path& file); // raises ScoreError with file, line and reason
};

} // namespace Tools
