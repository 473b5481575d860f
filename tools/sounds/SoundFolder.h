#pragma once

#include <filesystem>

namespace Tools {

// Makes an Ogg Vorbis file of every score (NAME.score gives NAME.ogg) and of every line in a file of voices
// (NAME: syllables), in the same folders below the target. What has not changed is left alone, and what no
// longer has a source goes. False when something is broken; the log names file, line and reason.
bool MakeSounds(const std::filesystem::path& source, const std::filesystem::path& target);

} // namespace Tools
