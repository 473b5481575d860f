#pragma once

#include "tools/figures/Drawing.h"

#include <cstdint>
#include <filesystem>
#include <string>
#include <vector>

namespace Tools {

// One entry of characters.yaml: the files that make up the character, and its colours.
struct CharacterPlan {
    int32_t Number = 0;
    std::filesystem::path Skeleton;
    std::string Build; // one of the skeleton's builds, or empty
    std::vector<std::filesystem::path> Drawings;
    std::vector<std::filesystem::path> Motions;
    std::filesystem::path Scenery; // drawings behind and in front of the portraits
    Paints Colours;

    // Changes whenever any part of the character changes.
    std::string Fingerprint() const;
};

std::vector<CharacterPlan> ReadCharacterPlans(const std::filesystem::path& source);

} // namespace Tools
