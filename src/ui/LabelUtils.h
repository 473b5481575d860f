#pragma once

#include "engine/text/Format.h"

#include <string>
#include <string_view>

namespace Gui {

struct LabelUtils {
    // Empty when the format is.
    template <class... Values>
    static std::string LabelFormat(std::string_view format, const Values&... values) {
        return format.empty() ? std::string() : Engine::Format(format, values...);
    }
    // 1,234,567; a negative number stays as it is.
    static std::string GetNumberToThirdPointString(int64_t number) {
        return number < 1000 ? std::to_string(number) : Engine::Format("{0:#,0}", number);
    }
};

} // namespace Gui
