#pragma once

#include "scenes/MoveScenePoint.h"

#include <string>
#include <vector>

namespace Gui {

// Lets go of the bundles that a screen has loaded, when it is left or, at the latest, when it opens again:
//
//     UnloadAssetUtils::Init(MoveScenePoint::Mission);
//     UnloadAssetUtils::AddUnloadList(MoveScenePoint::Mission, "character_card_101");
//     UnloadAssetUtils::UnloadBundles(MoveScenePoint::Mission);
struct UnloadAssetUtils {
    static void Init(MoveScenePoint moveScenePoint);
    static void AddUnloadList(MoveScenePoint moveScenePoint, const std::string& bundleName);
    static void AddRangeUnloadList(MoveScenePoint moveScenePoint,
                                   const std::vector<std::string>& bundleNames);
    // They stay when the others go.
    static void AddIgnoreList(MoveScenePoint moveScenePoint, const std::string& bundleName);
    static void AddRangeIgnoreList(MoveScenePoint moveScenePoint,
                                   const std::vector<std::string>& bundleNames);

    static void UnloadBundles(MoveScenePoint moveScenePoint);
    static void UnloadBundlesOf(const std::string& sceneName); // of all its points
    static void UnloadBundlesOtherHome();

    // A view has put another character in a figure's place. Every eighth time, what is unused is freed.
    static void IncAssetReleaseCounter();
};

} // namespace Gui
