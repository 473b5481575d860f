#pragma once

#include <string>
#include <string_view>

namespace Tools {

// The game's settings as it reads them: {"data": "PREFIX:TIME:TEXT"}, the text being the settings' JSON under
// AES-256-CBC and in base64, as key and vector are. Equal settings, equal asset.
std::string MakeEnvironmentAsset(std::string_view settingsJson, std::string_view key,
                                 std::string_view vector);

} // namespace Tools
