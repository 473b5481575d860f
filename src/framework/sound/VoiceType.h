#pragma once

#include <cstdint>

namespace Core {

// The five who accompany the player. The number is part of the names of their bundle and clips.
enum class VoiceType : int32_t {
    Cast1 = 1,
    Cast2 = 2,
    Nimbet = 3,
    Cast4 = 4,
    Cast5 = 5,
};

} // namespace Core
