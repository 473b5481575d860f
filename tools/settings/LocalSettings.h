#pragma once

#include <filesystem>

namespace Tools {

// Writes the settings for playing on this machine: a copy of the plain file, with a random value for each
// empty consumer key and secret. Values from an earlier copy are kept, or the players who signed up with them
// would be locked out. So is the port, which may be changed by hand. Only the owner can read the copy.
void PrepareLocalSettings(const std::filesystem::path& plain, const std::filesystem::path& copy);

} // namespace Tools
