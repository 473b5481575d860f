#pragma once

#include "engine/text/Integer.h"

#include <algorithm>
#include <string_view>
#include <vector>

namespace Engine {

// Parses a table cell such as "105,118". Blanks are allowed; pieces that aren't numbers are skipped.
inline std::vector<int32_t> IntegersIn(std::string_view text, char separator = ',') {
    std::vector<int32_t> numbers;
    for (size_t start = 0; start <= text.size();) {
        const size_t end = std::min(text.find(separator, start), text.size());
        if (const auto number = ReadInteger<int32_t>(text.substr(start, end - start)))
            numbers.push_back(*number);
        start = end + 1;
    }
    return numbers;
}

inline bool ContainsInteger(std::string_view text, int32_t number) {
    return std::ranges::count(IntegersIn(text), number) > 0;
}

} // namespace Engine
