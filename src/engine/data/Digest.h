#pragma once

#include <string>
#include <string_view>

namespace Engine {

// SHA-256 in hexadecimal digits: equal texts, equal digests.
std::string DigestOf(std::string_view text);

} // namespace Engine
