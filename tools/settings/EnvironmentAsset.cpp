#include "tools/settings/EnvironmentAsset.h"

#include "engine/security/Ciphers.h"

namespace Tools {

std::string MakeEnvironmentAsset(std::string_view settingsJson, std::string_view key,
                                 std::string_view vector) {
    const Engine::Aes256 cipher{Engine::Base64::Decode(key).value(), Engine::Base64::Decode(vector).value()};
    return R"({"data": "velmora:0:)" + Engine::Base64::Encode(cipher.Encipher(settingsJson)) + "\"}";
}

} // namespace Tools
