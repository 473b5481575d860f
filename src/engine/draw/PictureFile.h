#pragma once

#include "engine/draw/Picture.h"

namespace Engine {

// The pixels of a PNG or JPEG file. Raises BrokenBytes when it is neither.
Pixels ReadPictureFile(std::span<const std::byte> file);

// As PNG; false when it can't be written.
bool WritePictureFile(const Pixels& picture, const std::string& path);

} // namespace Engine
