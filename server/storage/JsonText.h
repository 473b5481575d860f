#pragma once

#include <json/value.h>

#include <filesystem>
#include <string>
#include <string_view>

namespace Server {

// Throws when the text is no JSON.
Json::Value ReadJson(std::string_view text);
Json::Value ReadJsonFile(const std::filesystem::path& path);

// On one line, texts in UTF-8 as they are.
std::string WriteJson(const Json::Value& value);

} // namespace Server
