#include "tools/settings/EnvironmentAsset.h"

#include <openssl/evp.h>

#include <memory>
#include <stdexcept>
#include <vector>

namespace Tools {
namespace {

using Bytes = std::vector<unsigned char>;

Bytes FromBase64(std::string_view text, size_t size) {
    Bytes bytes(text.size());
    const int length = EVP_DecodeBlock(bytes.data(), reinterpret_cast<const unsigned char*>(text.data()),
                                       static_cast<int>(text.size()));
    // It counts the padding as bytes.
    if (length < static_cast<int>(size) || text.size() != (size + 2) / 3 * 4)
        throw std::runtime_error("the settings' key needs 32 bytes and their vector 16, in base64");
    bytes.resize(size);
    return bytes;
}

std::string ToBase64(const Bytes& bytes) {
    std::string text(4 * ((bytes.size() + 2) / 3) + 1, '\0');
    text.resize(static_cast<size_t>(EVP_EncodeBlock(reinterpret_cast<unsigned char*>(text.data()),
                                                    bytes.data(), static_cast<int>(bytes.size()))));
    return text;
}

Bytes Encipher(std::string_view text, const Bytes& key, const Bytes& vector) {
    const std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> cipher(EVP_CIPHER_CTX_new(),
                                                                                 EVP_CIPHER_CTX_free);
    Bytes enciphered(text.size() + 16);
    int length = 0, rest = 0;
    if (!EVP_EncryptInit_ex(cipher.get(), EVP_aes_256_cbc(), nullptr, key.data(), vector.data()) ||
        !EVP_EncryptUpdate(cipher.get(), enciphered.data(), &length,
                           reinterpret_cast<const unsigned char*>(text.data()),
                           static_cast<int>(text.size())) ||
        !EVP_EncryptFinal_ex(cipher.get(), enciphered.data() + length, &rest))
        throw std::runtime_error("the settings can't be enciphered");
    enciphered.resize(static_cast<size_t>(length + rest));
    return enciphered;
}

} // namespace

std::string MakeEnvironmentAsset(std::string_view settingsJson, std::string_view key,
                                 std::string_view vector) {
    return R"({"data": "velmora:0:)" +
           ToBase64(Encipher(settingsJson, FromBase64(key, 32), FromBase64(vector, 16))) + "\"}";
}

} // namespace Tools
