#pragma once

#include <filesystem>

namespace Tools {

// Writes the settings for play on this machine: a copy of the plain file in which each empty consumer key and
// secret is filled with a random one. Those that an earlier copy holds are kept, or the players who signed up
// with them would be shut out; so is the port, which may be changed by hand. The copy can be read by its
// owner alone.
void PrepareLocalSettings(const std::filesystem::path& plain, const std::filesystem::path& copy);

} // namespace Tools
