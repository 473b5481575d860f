#include "engine/data/Digest.h"

#include <openssl/evp.h>
#include <openssl/hmac.h>
#include <zlib.h>

#include <array>

namespace Engine {
namespace {

using Bytes = std::array<unsigned char, 32>;

std::string InDigits(const Bytes& bytes) {
    static constexpr char Digits[] = "0123456789abcdef";
    std::string digest;
    for (const unsigned char byte : bytes) digest.append({Digits[byte >> 4], Digits[byte & 15]});
    return digest;
}

} // namespace

std::string DigestOf(std::string_view text) {
    Bytes bytes{};
    EVP_Digest(text.data(), text.size(), bytes.data(), nullptr, EVP_sha256(), nullptr);
    return InDigits(bytes);
}

std::string KeyedDigestOf(std::string_view text, std::string_view key) {
    Bytes bytes{};
    HMAC(EVP_sha256(), key.data(), static_cast<int>(key.size()),
         reinterpret_cast<const unsigned char*>(text.data()), text.size(), bytes.data(), nullptr);
    return InDigits(bytes);
}

uint32_t ChecksumOf(std::string_view bytes) {
    return static_cast<uint32_t>(crc32_z(0, reinterpret_cast<const Bytef*>(bytes.data()), bytes.size()));
}

} // namespace Engine
