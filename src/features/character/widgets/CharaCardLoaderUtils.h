#pragma once

#include "bundles/AssetBundleUtils.h"

namespace Gui {

// A character's pictures. Each call gives the name of the bundle, for the list of what the screen lets go of
// when it closes.
struct CharaCardLoaderUtils {
    static std::string GetCharacterCardByAssets(int32_t characterId,
                                                AssetBundleUtils::PictureReceiver callback);
    static std::string GetCharacterLLargeImageByAssets(int32_t characterAssetName,
                                                       AssetBundleUtils::PictureReceiver callback);
};

} // namespace Gui
