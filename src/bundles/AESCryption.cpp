#include "bundles/AESCryption.h"

#include "engine/Log.h"
#include "engine/security/Rijndael.h"
#include "network/settings/UserBuildSettingConst.h"

#include <openssl/evp.h>

#include <array>

namespace Gui {
namespace {

constexpr size_t BLOCK_SIZE = 256 / 8, KEY_SIZE = 256 / 8; // bytes
constexpr int DerivationRounds = 1000;

Engine::Rijndael CipherOfSettings() {
    const auto& settings = Core::Network::UserBuildSettingConst::Instance();
    const std::string& password = settings.BundlePassword();
    const std::string& salt = settings.BundleSalt();
    std::array<unsigned char, KEY_SIZE + BLOCK_SIZE> derived{}; // the key and the initialisation vector
    PKCS5_PBKDF2_HMAC_SHA1(password.data(), static_cast<int>(password.size()),
                           reinterpret_cast<const unsigned char*>(salt.data()), static_cast<int>(salt.size()),
                           DerivationRounds, derived.size(), derived.data());
    const std::string_view bytes(reinterpret_cast<const char*>(derived.data()), derived.size());
    return {bytes.substr(0, KEY_SIZE), bytes.substr(KEY_SIZE)}; // the cipher copies both
}

} // namespace

std::optional<std::string> AESCryption::Decryption(std::string_view bytes) {
    if (Core::Network::UserBuildSettingConst::Instance().BundlePassword().empty()) {
        Engine::Log::Error("can't decrypt a bundle: the settings have no password for bundles");
        return {};
    }
    return CipherOfSettings().Decipher(bytes);
}

std::string AESCryption::Encryption(std::string_view bytes) {
    return CipherOfSettings().Encipher(bytes);
}

} // namespace Gui
