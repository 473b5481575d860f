#include "engine/data/Digest.h"

#include <openssl/evp.h>

#include <array>

namespace Engine {

std::string DigestOf(std::string_view text) {
    static constexpr char Digits[] = "0123456789abcdef";
    std::array<unsigned char, 32> bytes{};
    EVP_Digest(text.data(), text.size(), bytes.data(), nullptr, EVP_sha256(), nullptr);
    std::string digest;
    for (const unsigned char byte : bytes) digest.append({Digits[byte >> 4], Digits[byte & 15]});
    return digest;
}

} // namespace Engine
