#pragma once

#include "tools/sounds/StereoSound.h"

#include <vector>

namespace Tools {

// Encodes a sound as an Ogg Vorbis file; equal sounds give equal files.
std::vector<std::byte> WriteVorbis(const StereoSound& sound);

} // namespace Tools
