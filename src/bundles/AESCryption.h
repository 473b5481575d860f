#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace Gui {

// Encrypts and decrypts bundles. Some are stored encrypted on the server, with a password from the settings.
struct AESCryption {
    // Returns nullopt for data encrypted with another password, or if the settings have none.
    static std::optional<std::string> Decryption(std::string_view bytes);
    static std::string Encryption(std::string_view bytes);
};

} // namespace Gui
