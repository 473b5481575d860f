#pragma once

#include "engine/text/Format.h"

#include <string>
#include <string_view>

namespace Gui {

struct LabelUtils {
    // Returns an empty string if the format is empty.
    template <class... Values>
    static std::string LabelFormat(std::string_view format, const Values&... values) {
        return format.empty() ? std::string() : Engine::Format(format, values...);
    }
    // 1,234,567; negative numbers get no separators.
    static std::string GetNumberToThirdPointString(int64_t number) {
        return number < 1000 ? std::to_string(number) : Engine::Format("{0:#,0}", number);
    }
};

} // namespace Gui
