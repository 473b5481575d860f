#pragma once

#include <string_view>

namespace Core {

// Whether a row of a table holds at this moment: both ends belong to the period, and an empty one is open. A
// date that is none keeps the row closed, and the log tells of it once.
bool IsOpenNow(std::string_view from, std::string_view to);

} // namespace Core
