#pragma once

#include <string_view>

namespace Core {

// Whether a table row is valid now. Both ends belong to the period, and an empty end is open. If a date can't
// be parsed, the row is not valid, and the log says so once.
bool IsOpenNow(std::string_view from, std::string_view to);

} // namespace Core
