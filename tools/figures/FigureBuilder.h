#pragma once

#include "tools/figures/CharacterPlan.h"
#include "tools/pack/Recipe.h"

#include <cstdint>
#include <filesystem>
#include <vector>

namespace Tools {

// Makes the figures of the game and their portraits from content/figures. A character there is one short
// entry: which skeleton, which drawings, which colours.
//
// For the character N that gives a bundle "uN" with the figure and its atlas, and one for each portrait that
// the skeleton asks for, such as "character_full_N".
class FigureBuilder {
public:
    // Raises std::runtime_error, with file and reason, when the content does not hold together.
    explicit FigureBuilder(const std::filesystem::path& sourceFolder);

    std::vector<MadeAsset> Build(int32_t character) const;

    // One for each character.
    std::vector<Recipe> Recipes() const;

private:
    std::vector<CharacterPlan> m_plans;
};

} // namespace Tools
