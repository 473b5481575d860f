#pragma once

#include <string>
#include <string_view>

namespace Tools {

// Returns the settings in the format that the game reads: {"data": "PREFIX:TIME:TEXT"}. TEXT is the settings'
// JSON, encrypted with AES-256-CBC and encoded in base64. Key and vector are in base64, too. Equal settings
// give equal assets.
std::string MakeEnvironmentAsset(std::string_view settingsJson, std::string_view key,
                                 std::string_view vector);

} // namespace Tools
