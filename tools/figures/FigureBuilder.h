#pragma once

#include "tools/figures/CharacterPlan.h"
#include "tools/pack/Recipe.h"

#include <cstdint>
#include <filesystem>
#include <vector>

namespace Tools {

// Builds the game's figures and their portraits from content/figures. Each character there is one short entry
// with its skeleton, drawings and colours.
//
// Character N becomes a bundle "uN" with the figure and its atlas, and one bundle for each portrait that the
// skeleton defines, such as "character_full_N".
class FigureBuilder {
public:
    // Throws std::runtime_error, with file and reason, if the content is inconsistent.
    explicit FigureBuilder(const std::filesystem::path& sourceFolder);

    std::vector<MadeAsset> Build(int32_t character) const;

    // One for each character.
    std::vector<Recipe> Recipes() const;

private:
    std::vector<CharacterPlan> m_plans;
};

} // namespace Tools
