#pragma once

#include "tools/pack/Recipe.h"

#include <filesystem>
#include <vector>

namespace Tools {

// Makes all heroes' bundles "voice_asset_NUMBER" from content/sounds/characters.yaml. Throws SourceError.
std::vector<Recipe> CharacterVoices(const std::filesystem::path& file);

} // namespace Tools
