#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace Engine {

// SHA-256 in hexadecimal digits.
std::string DigestOf(std::string_view text);
// CRC-32, which detects damage but not forgery.
uint32_t ChecksumOf(std::string_view bytes);
// HMAC-SHA-256 in hexadecimal digits, which can't be forged without the key.
std::string KeyedDigestOf(std::string_view text, std::string_view key);

} // namespace Engine
