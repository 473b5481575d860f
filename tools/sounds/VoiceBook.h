#pragma once

#include "tools/sounds/Voice.h"

#include <filesystem>
#include <string>
#include <vector>

namespace Tools {

// The voice lines in a file NAME.voices. Each "speaker" line applies to the lines below it:
//
//     speaker pitch 240 range 6 size 1.05 pace 7 breath 0.1
//     401 haru mina-!
//
// Each line begins with its name, which can't contain "/".
struct VoiceBook {
    struct Line {
        std::string Name, Text;
        Speaker By;
        std::string About; // the speaker's settings, as text
        std::string Place; // file and line, for error messages
        StereoSound Speak() const;
    };
    std::vector<Line> Lines;

    static VoiceBook Read(const std::filesystem::path& file); // throws ScoreError with file, line and reason
};

} // namespace Tools
