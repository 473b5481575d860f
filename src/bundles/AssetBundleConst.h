#pragma once

#include "bundles/AssetBundleNameConst.h"

#include <array>
#include <filesystem>
#include <string>
#include <string_view>

namespace Gui {

// Bundles that come with the program, and those that stay open.
struct AssetBundleConst {
    // Needed by all screens. They are opened before the first screen, and stay open when others are closed.
    static constexpr std::string_view Resident[]{
        AssetBundleNameConst::BundleName_Item,
        AssetBundleNameConst::BundleName_Equipment,
        AssetBundleNameConst::BundleName_QuestLandMarkIcon,
        AssetBundleNameConst::BundleName_QuestDropBoostIcon,
        AssetBundleNameConst::BundleName_Sound,
        AssetBundleNameConst::BundleName_ExchangeShopIcon,
        AssetBundleNameConst::BundleName_ShopUnitIcon,
        AssetBundleNameConst::BundleName_GachaUnitIcon,
        AssetBundleNameConst::BundleName_MenuCommonHeader,
        AssetBundleNameConst::BundleName_BoostIcon,
        AssetBundleNameConst::BundleName_HomeUi,
        AssetBundleNameConst::BundleName_MapUnitHud,
        AssetBundleNameConst::BundleName_PvpHeader,
    };

    // Shown by the tutorial before anything is downloaded.
    static constexpr std::array<const char*, 1> TutorialAssets{AssetBundleNameConst::BundleName_Tutorial};

    // The sub-folder ends with "/".
    static std::filesystem::path GetTutorialAssetPath(const std::string& fileName,
                                                      const std::string& subFolder);
};

} // namespace Gui
