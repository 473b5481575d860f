#pragma once

#include <cstdint>

namespace Core {

// The player's five companions. The names of their bundles and clips contain these numbers.
enum class VoiceType : int32_t {
    Cast1 = 1,
    Cast2 = 2,
    Nimbet = 3,
    Cast4 = 4,
    Cast5 = 5,
};

} // namespace Core
