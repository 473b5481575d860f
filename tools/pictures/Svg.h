#pragma once

#include "engine/draw/Picture.h"

#include <filesystem>
#include <string_view>

namespace Tools {

// Draws an SVG at its own size. Throws SourceError, "file:line: reason", if it is invalid.
Engine::Pixels DrawSvg(const std::filesystem::path& file, std::string_view text);

} // namespace Tools
