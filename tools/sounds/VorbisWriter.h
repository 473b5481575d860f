#pragma once

#include "tools/sounds/StereoSound.h"

#include <string>
#include <vector>

namespace Tools {

// Encodes a sound as an Ogg Vorbis file; equal sounds give equal files. The note is kept in its header.
std::vector<std::byte> WriteVorbis(const StereoSound& sound, const std::string& note = {});

} // namespace Tools
