#pragma once

#include "tools/pack/Recipe.h"

#include <atomic>
#include <filesystem>
#include <string>
#include <vector>

namespace Tools {

// Runs recipes on all processors, and caches their results in a folder that all build trees of this user
// share. Several processes can use it at once.
class RecipeRunner {
public:
    // ${XDG_CACHE_HOME:-~/.cache}/velmora
    static std::filesystem::path DefaultStore();
    explicit RecipeRunner(std::filesystem::path store);

    // Returns the assets of each recipe, in the same order. A recipe that fails has none, and adds a line to
    // Failures().
    std::vector<std::vector<MadeAsset>> Make(const std::vector<Recipe>& recipes);

    const std::vector<std::string>& Failures() const { return m_failures; }

private:
    std::vector<MadeAsset> MakeOne(const Recipe& recipe);
    bool Fetch(const std::filesystem::path& file, std::vector<MadeAsset>& assets) const;
    void Keep(const std::filesystem::path& file, const std::vector<MadeAsset>& assets) const;
    void RemoveUnusedFiles() const;

    std::filesystem::path m_store;
    std::vector<std::string> m_failures;
    std::atomic<size_t> m_cacheMisses = 0;
};

} // namespace Tools
