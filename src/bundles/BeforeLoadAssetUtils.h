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

// Opens the bundles that a screen is about to show, and calls back when they are ready. Also calls back when
// some fail or take too long; late pictures then appear as they arrive.
struct BeforeLoadAssetUtils {
    using Callback = std::function<void()>;
    using LoginBonuses = std::vector<Engine::Ptr<CoreManager::LoginBonus::LoginBonusModel>>;
    using GachaResults = std::vector<Engine::Ptr<CoreManager::Gacha::GachaResultModel>>;
    using Quests = std::vector<CoreManager::Quest::QuestDataModel>;

    // Loads the icons of all rewards of these login bonuses.
    static void LoadCharaIconFromLoginBonusModels(const LoginBonuses& models, const Callback& callback);
    // All results must be characters.
    static void LoadCharaCardFromGachaResultModels(const GachaResults& exceedLimitUnitData,
                                                   const Callback& callback);
    static void LoadLandMarkAssetBundleFromQuestDataModels(const Quests& totalNormalQuestDataInArea,
                                                           const Callback& callback);
    static void LoadLandMarkAssetBundleFromQuestDataModels(const std::vector<int32_t>& pointTypes,
                                                           const Callback& callback);

    static void LoadBundles(std::vector<std::string> names, const Callback& callback);

private:
    // Opens one bundle for each number, named by the format.
    static void Load(const char* nameFormat, const std::vector<int32_t>& numbers, const Callback& callback);
};

} // namespace Gui
