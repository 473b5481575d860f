#pragma once

#include "scenes/Screens.h"

namespace Gui {

// Unloads the bundles of a screen when the player leaves it or, at the latest, when it opens again:
//
//     UnloadAssetUtils::Init(MoveScenePoint::Mission);
//     UnloadAssetUtils::AddUnloadList(MoveScenePoint::Mission, "character_card_101");
//     UnloadAssetUtils::UnloadBundles(MoveScenePoint::Mission);
struct UnloadAssetUtils {
    static void Init(const ScreenName& screen);
    static void AddUnloadList(const ScreenName& screen, const std::string& bundleName);
    static void AddRangeUnloadList(const ScreenName& screen, const std::vector<std::string>& bundleNames);
    // Exempts bundles from unloading.
    static void AddIgnoreList(const ScreenName& screen, const std::string& bundleName);
    static void AddRangeIgnoreList(const ScreenName& screen, const std::vector<std::string>& bundleNames);

    static void UnloadBundles(const ScreenName& screen);
    static void UnloadBundlesOtherHome();

    // Must be called when a view replaces a character's figure. Every eighth call frees unused assets.
    static void IncAssetReleaseCounter();
};

} // namespace Gui
