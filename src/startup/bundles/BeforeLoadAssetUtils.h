#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

namespace CoreManager::Quest {
struct QuestDataModel;
}

namespace Gui {

// Opens the bundles that a screen is about to show, and calls back when they are there; also when some did
// not come, which the screen then shows without.
struct BeforeLoadAssetUtils {
    using Callback = std::function<void()>;
    using Quests = std::vector<CoreManager::Quest::QuestDataModel>;

    static void LoadLandMarkAssetBundleFromQuestDataModels(const Quests& quests, const Callback& callback);
    static void LoadLandMarkAssetBundleFromQuestDataModels(const std::vector<int32_t>& pointTypes,
                                                           const Callback& callback);
};

} // namespace Gui
