#pragma once

#include "tools/pack/Recipe.h"

#include <filesystem>
#include <vector>

namespace Tools {

// What battles write large over the screen, out of the master tables: the name of a character's skill
// ("spname_101") and that of a large boss ("spname_boss_313"). Raises SourceError.
std::vector<Recipe> Lettering(const std::filesystem::path& masterFolder);

} // namespace Tools
