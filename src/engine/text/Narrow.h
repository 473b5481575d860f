#pragma once

#include <string>
#include <string_view>

namespace Engine {

// A Japanese keyboard types letters, digits and spaces as wide as kana, too. Here they get their usual width.
char32_t Narrow(char32_t letter);
std::string Narrow(std::string_view typed);

} // namespace Engine
