#pragma once

#include <cstdint>

namespace Core {

// The rank of an item box. Enemies drop these boxes, and rewards come in them.
enum class DropType : int32_t {
    NON = 0,
    NORMAL = 1,
    SILVER = 2,
    GOLD = 3,
};

} // namespace Core
