#pragma once

#include "tools/figures/CharacterPlan.h"

#include <cstdint>
#include <filesystem>
#include <vector>

namespace Tools {

// Makes the figures of the game and their portraits from content/figures. A character there is one short
// entry: which skeleton, which drawings, which colours. Whatever does not hold together raises
// std::runtime_error with file and reason.
class FigureBuilder {
public:
    explicit FigureBuilder(const std::filesystem::path& sourceFolder);

    std::vector<int32_t> Characters() const;

    // Writes into the folder, N being the character's number: uN.figure with its atlas uN.png, and the
    // portraits that its skeleton asks for, such as character_full_N.png.
    void Build(int32_t character, const std::filesystem::path& outFolder) const;

    // Several at a time, and only those whose content has changed since the folder was filled; says which.
    std::vector<int32_t> BuildAll(const std::filesystem::path& outFolder) const;

private:
    const CharacterPlan& PlanOf(int32_t character) const;

    std::vector<CharacterPlan> m_plans;
};

} // namespace Tools
