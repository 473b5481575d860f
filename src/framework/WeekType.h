#pragma once

#include <cstdint>

namespace Core {

enum class WeekType : int32_t {
    SUNDAY = 0,
    MONDAY = 1,
    TUESDAY = 2,
    WEDNESDAY = 3,
    THURSDAY = 4,
    FRIDAY = 5,
    SATURDAY = 6,
    ALL = 9,
};

} // namespace Core
