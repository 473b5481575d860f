#pragma once

#include "framework/ServerTimer.h"

#include <string>
#include <string_view>

namespace Core {

struct DateStringUtils {
    static bool IsDateTime(std::string_view timeString, std::string_view format) {
        return Engine::DateTime::TryParse(timeString, format).has_value();
    }
    // Throws Engine::FormatError if the text does not match the format.
    static Engine::DateTime Parse(std::string_view timeString,
                                  std::string_view fmt = ServerTimer::DefaultDateFormat) {
        return Engine::DateTime::Parse(timeString, fmt);
    }
    // Returns a text like 2024/01/05 09:30; empty for an empty text.
    static std::string ConvertToDisplayDateTime(std::string_view timeString) {
        if (timeString.empty()) return {};
        return Parse(timeString).ToString(ServerTimer::DefaultDateAndDayTimeFormatB);
    }
};

} // namespace Core
