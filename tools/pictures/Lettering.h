#pragma once

#include "tools/pack/Recipe.h"

#include <filesystem>
#include <vector>

namespace Tools {

// Makes the lettering that battles show in large type, from the master tables: the names of characters'
// skills ("spname_101") and of large bosses ("spname_boss_313"). Throws std::runtime_error if a table can't
// be read.
std::vector<Recipe> Lettering(const std::filesystem::path& masterFolder);

} // namespace Tools
