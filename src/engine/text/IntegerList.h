#pragma once

#include "engine/text/Integer.h"

#include <string_view>
#include <vector>

namespace Engine {

// "105,118": pieces that are no number are left out.
inline std::vector<int32_t> IntegersIn(std::string_view text, char separator) {
    std::vector<int32_t> numbers;
    for (size_t start = 0; start <= text.size();) {
        const size_t end = std::min(text.find(separator, start), text.size());
        if (const auto number = ReadInteger<int32_t>(text.substr(start, end - start)))
            numbers.push_back(*number);
        start = end + 1;
    }
    return numbers;
}

} // namespace Engine
