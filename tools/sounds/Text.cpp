#include "tools/sounds/Text.h"

#include "tools/sounds/ScoreError.h"

#include <charconv>

namespace Tools {

std::vector<std::string_view> SplitWords(std::string_view line) {
    std::vector<std::string_view> words;
    while (true) {
        const size_t start = line.find_first_not_of(" \t\r");
        if (start == std::string_view::npos) return words;
        const size_t end = std::min(line.find_first_of(" \t\r", start), line.size());
        words.push_back(line.substr(start, end - start));
        line.remove_prefix(end);
    }
}

float ReadNumber(std::string_view text) {
    float number = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    if (error != std::errc() || end != text.data() + text.size() || !std::isfinite(number))
        throw ScoreError("\"" + std::string(text) + "\" isn't a number");
    return number;
}

} // namespace Tools
