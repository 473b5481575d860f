#pragma once

#include <map>
#include <string>

namespace Engine {

using Options = std::map<std::string, std::string>;

// Replaces default values with those on the command line, which consists of pairs such as "--port 8484".
// Throws std::invalid_argument if an option is unknown or has no value.
Options ReadOptions(int count, char** arguments, Options options);

} // namespace Engine
