#pragma once

#include "engine/draw/Picture.h"

#include <filesystem>
#include <string_view>

namespace Tools {

// Draws an SVG at the size that it states. Raises "file:line: reason" for a broken one.
Engine::Pixels DrawSvg(const std::filesystem::path& file, std::string_view text);

} // namespace Tools
