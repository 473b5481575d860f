#include "engine/security/Ciphers.h"

#include "engine/Random.h"

#include <openssl/evp.h>
#include <openssl/hmac.h>

#include <memory>
#include <stdexcept>

namespace Engine {
namespace {

const unsigned char* BytesOf(std::string_view text) {
    return reinterpret_cast<const unsigned char*>(text.data());
}
unsigned char* BytesOf(std::string& text) {
    return reinterpret_cast<unsigned char*>(text.data());
}

using Context = std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)>;

constexpr size_t KeySize = 32, BlockSize = 16;

// Returns nothing when the padding of the last block is wrong.
std::optional<std::string> Run(const Aes256& cipher, std::string_view text, bool isEnciphering) {
    if (cipher.Key.size() != KeySize || cipher.Vector.size() != BlockSize)
        throw std::invalid_argument("a cipher needs a key of 32 bytes and a vector of 16");
    const Context context(EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free);
    std::string result(text.size() + BlockSize, '\0'); // with room for the padding
    int length = 0, lastLength = 0;
    const bool isDone = EVP_CipherInit_ex(context.get(), EVP_aes_256_cbc(), nullptr, BytesOf(cipher.Key),
                                          BytesOf(cipher.Vector), isEnciphering) &&
                        EVP_CipherUpdate(context.get(), BytesOf(result), &length, BytesOf(text),
                                         static_cast<int>(text.size())) &&
                        EVP_CipherFinal_ex(context.get(), BytesOf(result) + length, &lastLength);
    if (!isDone) return {};
    result.resize(static_cast<size_t>(length + lastLength));
    return result;
}

} // namespace

std::string Base64::Encode(std::string_view bytes) {
    const size_t length = 4 * ((bytes.size() + 2) / 3);
    std::string text(length + 1, '\0'); // OpenSSL also writes a zero at the end
    EVP_EncodeBlock(BytesOf(text), BytesOf(bytes), static_cast<int>(bytes.size()));
    text.resize(length);
    return text;
}

std::optional<std::string> Base64::Decode(std::string_view text) {
    if (text.size() % 4 != 0) return {};
    std::string bytes(text.size() / 4 * 3, '\0');
    const int length = EVP_DecodeBlock(BytesOf(bytes), BytesOf(text), static_cast<int>(text.size()));
    if (length < 0) return {};
    // EVP_DecodeBlock counts the padding as bytes.
    size_t padding = 0;
    while (padding < 2 && padding < text.size() && text[text.size() - 1 - padding] == '=') ++padding;
    bytes.resize(static_cast<size_t>(length) - padding);
    return bytes;
}

std::string HmacSha1(std::string_view key, std::string_view message) {
    constexpr size_t Sha1Size = 20;
    std::string digest(Sha1Size, '\0');
    HMAC(EVP_sha1(), key.data(), static_cast<int>(key.size()), BytesOf(message), message.size(),
         BytesOf(digest), nullptr);
    return digest;
}

Aes256 Aes256::Random() {
    return {SystemRandom::Bytes(KeySize), SystemRandom::Bytes(BlockSize)};
}
std::string Aes256::Encipher(std::string_view text) const {
    return Run(*this, text, /*isEnciphering=*/true).value();
}
std::optional<std::string> Aes256::Decipher(std::string_view bytes) const {
    return Run(*this, bytes, /*isEnciphering=*/false);
}

} // namespace Engine
