#pragma once

#include "tools/figures/Drawing.h"

#include <cstdint>
#include <filesystem>
#include <string>
#include <vector>

namespace Tools {

// What one entry of characters.yaml asks for: which files make the character, and in which colours.
struct CharacterPlan {
    int32_t Number = 0;
    std::filesystem::path Skeleton;
    std::string Build; // of the skeleton's builds, or empty
    std::vector<std::filesystem::path> Drawings;
    std::vector<std::filesystem::path> Motions;
    std::filesystem::path Scenery; // drawings around the portraits
    Paints Colours;

    // Changes with everything that the character is made of.
    std::string Fingerprint() const;
};

std::vector<CharacterPlan> ReadCharacterPlans(const std::filesystem::path& source);

} // namespace Tools
