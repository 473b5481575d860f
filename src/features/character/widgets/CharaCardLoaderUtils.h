#pragma once

// The game does not use this file yet.

#include "bundles/AssetBundleUtils.h"

namespace Gui {

// Loads a character's pictures. Each call returns the name of the bundle, for the list of bundles that the
// screen unloads when it closes.
struct CharaCardLoaderUtils {
    static std::string GetCharacterCardByAssets(int32_t characterId,
                                                AssetBundleUtils::PictureReceiver callback);
    static std::string GetCharacterLLargeImageByAssets(int32_t characterAssetName,
                                                       AssetBundleUtils::PictureReceiver callback);
};

} // namespace Gui
