#pragma once

#include <json/value.h>

#include <filesystem>
#include <string>
#include <string_view>

namespace Server {

// Throws if the text isn't valid JSON.
Json::Value ReadJson(std::string_view text);
Json::Value ReadJsonFile(const std::filesystem::path& path);

// Writes everything on one line. Text stays UTF-8, not escaped.
std::string WriteJson(const Json::Value& value);

} // namespace Server
