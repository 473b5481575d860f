#pragma once

#include "tools/pack/Recipe.h"

#include <filesystem>
#include <vector>

namespace Tools {

// The bundles "voice_asset_NUMBER" of all heroes, from content/sounds/characters.yaml. Raises SourceError.
std::vector<Recipe> CharacterVoices(const std::filesystem::path& file);

} // namespace Tools
