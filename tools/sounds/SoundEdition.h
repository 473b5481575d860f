#pragma once

#include <string_view>

namespace Tools {

// A change here makes every score or every voice anew: raise it with every change of how they sound.
constexpr std::string_view ScoreEdition = "sound 3";
constexpr std::string_view VoiceEdition = "sound 3";

} // namespace Tools
