#pragma once

#include <string_view>

namespace Tools {

// A change here makes every sound anew: raise it with every change of how scores and voices sound.
constexpr std::string_view SoundEdition = "sound 2";

} // namespace Tools
