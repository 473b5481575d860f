#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace Engine {

// Wrappers around OpenSSL. Binary data is passed in strings.
struct Base64 {
    static std::string Encode(std::string_view bytes);
    static std::optional<std::string> Decode(std::string_view text); // nothing when it is not base64
};

std::string HmacSha1(std::string_view key, std::string_view message);

// AES with a key of 32 bytes in CBC mode; the vector has 16.
struct Aes256 {
    std::string Key, Vector;

    static Aes256 Random();
    std::string Encipher(std::string_view text) const;
    // Returns nothing when the padding is wrong. That reveals nearly every wrong key, but not all.
    std::optional<std::string> Decipher(std::string_view bytes) const;
};

} // namespace Engine
