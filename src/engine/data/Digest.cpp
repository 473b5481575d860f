#include "engine/data/Digest.h"

#include <openssl/evp.h>
#include <openssl/hmac.h>
#include <zlib.h>

#include <array>

namespace Engine {
namespace {

using Sha256 = std::array<unsigned char, 32>;

std::string InHexadecimal(const Sha256& digest) {
    static constexpr char Digits[] = "0123456789abcdef";
    std::string text;
    for (const unsigned char byte : digest) text.append({Digits[byte >> 4], Digits[byte & 15]});
    return text;
}

} // namespace

std::string DigestOf(std::string_view text) {
    Sha256 digest{};
    EVP_Digest(text.data(), text.size(), digest.data(), nullptr, EVP_sha256(), nullptr);
    return InHexadecimal(digest);
}

std::string KeyedDigestOf(std::string_view text, std::string_view key) {
    Sha256 digest{};
    HMAC(EVP_sha256(), key.data(), static_cast<int>(key.size()),
         reinterpret_cast<const unsigned char*>(text.data()), text.size(), digest.data(), nullptr);
    return InHexadecimal(digest);
}

uint32_t ChecksumOf(std::string_view bytes) {
    return static_cast<uint32_t>(crc32_z(0, reinterpret_cast<const Bytef*>(bytes.data()), bytes.size()));
}

} // namespace Engine
