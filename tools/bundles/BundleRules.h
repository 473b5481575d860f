#pragma once

#include <filesystem>
#include <string>
#include <utility>
#include <vector>

namespace Tools {

// Says when the game downloads each bundle, as listed in content/bundles.yaml:
//
//     Preload: [sound, voice_asset_*]     # before the game begins
//     Tutorial: [tutorial_assets]         # comes with the program
//
// All others are Normal: they are fetched when they are needed.
class BundleRules {
public:
    explicit BundleRules(const std::filesystem::path& file);
    std::string CategoryOf(const std::string& bundle) const;
    bool ComesWithProgram(const std::string& bundle) const { return CategoryOf(bundle) == "Tutorial"; }

private:
    std::vector<std::pair<std::string, std::string>> m_categories; // by pattern
};

} // namespace Tools
