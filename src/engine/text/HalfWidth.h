#pragma once

#include <string>
#include <string_view>

namespace Engine {

// Converts full-width letters, digits, signs and spaces, as typed on a Japanese keyboard, to normal ones.
char32_t ToHalfWidth(char32_t letter);
std::string ToHalfWidth(std::string_view typed);

} // namespace Engine
