#pragma once

#include <cstdint>

namespace Core {

enum class MissionKind : int32_t {
    NORMAL = 1,
    DAILY = 2,
    EVENT = 3,
};

} // namespace Core
