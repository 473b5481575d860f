#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace Engine {

// SHA-256 in hexadecimal digits: equal texts, equal digests.
std::string DigestOf(std::string_view text);
// CRC-32, which tells damage but no forgery.
uint32_t ChecksumOf(std::string_view bytes);
// One that nobody can make without the key (HMAC).
std::string KeyedDigestOf(std::string_view text, std::string_view key);

} // namespace Engine
