#pragma once

#include <cstdint>

namespace Core {

// The rank of an item box: what a defeated enemy leaves, and in what a reward comes.
enum class DropType : int32_t {
    NON = 0,
    NORMAL = 1,
    SILVER = 2,
    GOLD = 3,
};

} // namespace Core
