#pragma once

#include "bundles/AssetBundleNameConst.h"

#include <array>
#include <filesystem>
#include <string>

namespace Gui {

// Bundles that come with the program.
struct AssetBundleConst {
    // What the tutorial shows before any download.
    static constexpr std::array<const char*, 1> TutorialAssets{AssetBundleNameConst::BundleName_Tutorial};

    // The sub-folder ends with "/".
    static std::filesystem::path GetTutorialAssetPath(const std::string& fileName,
                                                      const std::string& subFolder);
};

} // namespace Gui
