#pragma once

#include <json/value.h>
#include <string>
#include <string_view>

namespace Server {

// Throws when the text is no JSON.
Json::Value ReadJson(std::string_view text);

// On one line, texts in UTF-8 as they are.
std::string WriteJson(const Json::Value& value);

} // namespace Server
