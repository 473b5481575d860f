#pragma once

#include <filesystem>
#include <map>
#include <string>

namespace Server {

// The consumer keys in the game's settings file, each with its secret: the ordinary one, and the one for the
// version under the store's review.
std::map<std::string, std::string> ReadConsumers(const std::filesystem::path& settings);

} // namespace Server
