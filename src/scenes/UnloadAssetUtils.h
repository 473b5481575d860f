#pragma once

#include "scenes/Screens.h"

namespace Gui {

// Lets go of the bundles that a screen has loaded, when it is left or, at the latest, when it opens again:
//
//     UnloadAssetUtils::Init(MoveScenePoint::Mission);
//     UnloadAssetUtils::AddUnloadList(MoveScenePoint::Mission, "character_card_101");
//     UnloadAssetUtils::UnloadBundles(MoveScenePoint::Mission);
struct UnloadAssetUtils {
    static void Init(const ScreenName& screen);
    static void AddUnloadList(const ScreenName& screen, const std::string& bundleName);
    static void AddRangeUnloadList(const ScreenName& screen, const std::vector<std::string>& bundleNames);
    // They stay when the others go.
    static void AddIgnoreList(const ScreenName& screen, const std::string& bundleName);
    static void AddRangeIgnoreList(const ScreenName& screen, const std::vector<std::string>& bundleNames);

    static void UnloadBundles(const ScreenName& screen);
    static void UnloadBundlesOtherHome();

    // A view has put another character in a figure's place. Every eighth time, what is unused is freed.
    static void IncAssetReleaseCounter();
};

} // namespace Gui
