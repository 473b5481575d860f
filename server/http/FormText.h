#pragma once

#include <map>
#include <optional>
#include <string>
#include <string_view>

namespace Server {

using Fields = std::map<std::string, std::string>;

// Undoes Engine::Uri::Escape; a + stays a plus sign. A broken escape gives nothing.
std::optional<std::string> UnescapeUrl(std::string_view text);

// The fields of an application/x-www-form-urlencoded body; nothing when it is broken or names one twice.
std::optional<Fields> ReadForm(std::string_view body);

} // namespace Server
