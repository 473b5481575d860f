#pragma once

#include <map>
#include <optional>
#include <string>
#include <string_view>

namespace Server {

using Fields = std::map<std::string, std::string>;

// Reverses Engine::Uri::Escape; a + stays a plus sign. Returns nothing for a malformed escape.
std::optional<std::string> UnescapeUrl(std::string_view text);

// Returns the fields of an application/x-www-form-urlencoded body; nothing if malformed or a name repeats.
std::optional<Fields> ReadForm(std::string_view body);

} // namespace Server
