#pragma once

#include "engine/draw/Picture.h"

namespace Engine {

// Reads a PNG or JPEG file. Throws BrokenBytes when it is neither.
Pixels ReadPictureFile(std::span<const std::byte> file);

// Writes a PNG file; false when that fails.
bool WritePictureFile(const Pixels& picture, const std::string& path);

} // namespace Engine
