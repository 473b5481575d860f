#include "startup/bundles/BeforeLoadAssetUtils.h"

#include "engine/text/Format.h"
#include "features/quest/records/QuestRows.h"
#include "framework/ListUtils.h"
#include "startup/bundles/AssetBundleNameConst.h"
#include "startup/bundles/AssetbundleHelper.h"

namespace Gui {

void BeforeLoadAssetUtils::LoadLandMarkAssetBundleFromQuestDataModels(const Quests& quests,
                                                                      const Callback& callback) {
    std::vector<int32_t> pointTypes;
    for (const auto& quest : quests) pointTypes.push_back(quest.PointType);
    LoadLandMarkAssetBundleFromQuestDataModels(pointTypes, callback);
}

void BeforeLoadAssetUtils::LoadLandMarkAssetBundleFromQuestDataModels(const std::vector<int32_t>& pointTypes,
                                                                      const Callback& callback) {
    std::vector<std::string> names;
    for (const int32_t type : pointTypes)
        names.push_back(Engine::Format(AssetBundleNameConst::AssetName_QuestLandMark, type));
    Core::ListUtils::RemoveDuplicate(names);
    AssetbundleHelper::Instance()->LoadAssetbundles(names, callback, callback, 0.5f);
}

} // namespace Gui
