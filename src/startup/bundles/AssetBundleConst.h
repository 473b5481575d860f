#pragma once

#include <filesystem>
#include <string>
#include <vector>

namespace Gui {

// Bundles that come with the program.
struct AssetBundleConst {
    static const std::vector<std::string> TutorialAssets; // what the tutorial shows before any download

    // The sub-folder ends with "/".
    static std::filesystem::path GetTutorialAssetPath(const std::string& fileName,
                                                      const std::string& subFolder);
};

} // namespace Gui
