#pragma once

#include "engine/Ptr.h"

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

namespace CoreManager::Gacha {
struct GachaResultModel;
}
namespace CoreManager::LoginBonus {
struct LoginBonusModel;
}
namespace CoreManager::Quest {
struct QuestDataModel;
}

namespace Gui {

// Opens the bundles that a screen is about to show, and calls back when they are there; also when some did
// not come, which the screen then shows without, or take long, which it shows when they come.
struct BeforeLoadAssetUtils {
    using Callback = std::function<void()>;
    using LoginBonuses = std::vector<Engine::Ptr<CoreManager::LoginBonus::LoginBonusModel>>;
    using GachaResults = std::vector<Engine::Ptr<CoreManager::Gacha::GachaResultModel>>;
    using Quests = std::vector<CoreManager::Quest::QuestDataModel>;

    // The icons of all that any day of these sheets gives.
    static void LoadCharaIconFromLoginBonusModels(const LoginBonuses& models, const Callback& callback);
    // The results are characters, all of them.
    static void LoadCharaCardFromGachaResultModels(const GachaResults& exceedLimitUnitData,
                                                   const Callback& callback);
    static void LoadLandMarkAssetBundleFromQuestDataModels(const Quests& totalNormalQuestDataInArea,
                                                           const Callback& callback);
    static void LoadLandMarkAssetBundleFromQuestDataModels(const std::vector<int32_t>& pointTypes,
                                                           const Callback& callback);

    static void LoadBundles(std::vector<std::string> names, const Callback& callback);

private:
    // Of the names that the format makes with these numbers.
    static void Load(const char* nameFormat, const std::vector<int32_t>& numbers, const Callback& callback);
};

} // namespace Gui
