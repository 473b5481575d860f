#pragma once

#include <cstdint>
#include <string>

namespace Gui {

// Shortens large numbers for places with little room.
struct NumberStringUtils {
    // With 4 digits, every number above 9999 becomes 9999+.
    static std::string ConvertCountToStringLimitDigits(int32_t value, int32_t digits);
    static std::string ToItemDisplayString(int32_t count);   // x9999, x12万
    static std::string ToLargeDisplayString(int64_t number); // 9999, 12万, 3億
};

} // namespace Gui
