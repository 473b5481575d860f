#pragma once

#include <string_view>
#include <vector>

namespace Tools {

std::vector<std::string_view> SplitWords(std::string_view line);
float ReadNumber(std::string_view text); // throws ScoreError

} // namespace Tools
