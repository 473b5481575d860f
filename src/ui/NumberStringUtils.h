#pragma once

#include <cstdint>
#include <string>

namespace Gui {

// Large numbers in little room.
struct NumberStringUtils {
    // 9999+ from the first number with more digits on.
    static std::string ConvertCountToStringLimitDigits(int32_t value, int32_t digits);
    static std::string ToItemDisplayString(int32_t count);   // x9999, x12万
    static std::string ToLargeDisplayString(int64_t number); // 9999, 12万, 3億
};

} // namespace Gui
