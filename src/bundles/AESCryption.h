#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace Gui {

// Some bundles lie enciphered on the server, under a password of the settings.
struct AESCryption {
    // Nothing for what was enciphered under another password, or when the settings have none.
    static std::optional<std::string> Decryption(std::string_view bytes);
    static std::string Encryption(std::string_view bytes);
};

} // namespace Gui
