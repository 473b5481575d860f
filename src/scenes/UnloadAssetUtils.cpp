#include "scenes/UnloadAssetUtils.h"

#include "bundles/AssetbundleHelper.h"
#include "engine/ProgramWide.h"
#include "framework/ListUtils.h"
#include "scenes/LoadSceneConst.h"

#include <map>

namespace Gui {
namespace {

struct BundlesOfScreen {
    std::vector<std::string> Unload, Ignore;
};

std::map<MoveScenePoint, BundlesOfScreen>& All() {
    static Engine::ProgramWide<std::map<MoveScenePoint, BundlesOfScreen>> s_all;
    return s_all.Get();
}

void Add(std::vector<std::string>& names, const std::string& bundleName) {
    if (!bundleName.empty()) Core::ListUtils::AddToNotDuplicate(names, bundleName);
}

} // namespace

void UnloadAssetUtils::Init(MoveScenePoint moveScenePoint) {
    if (!All()[moveScenePoint].Unload.empty()) UnloadBundles(moveScenePoint);
    All()[moveScenePoint] = {};
}

void UnloadAssetUtils::AddUnloadList(MoveScenePoint moveScenePoint, const std::string& bundleName) {
    Add(All()[moveScenePoint].Unload, bundleName);
}

void UnloadAssetUtils::AddRangeUnloadList(MoveScenePoint moveScenePoint,
                                          const std::vector<std::string>& bundleNames) {
    for (const std::string& name : bundleNames) AddUnloadList(moveScenePoint, name);
}

void UnloadAssetUtils::AddIgnoreList(MoveScenePoint moveScenePoint, const std::string& bundleName) {
    Add(All()[moveScenePoint].Ignore, bundleName);
}

void UnloadAssetUtils::AddRangeIgnoreList(MoveScenePoint moveScenePoint,
                                          const std::vector<std::string>& bundleNames) {
    for (const std::string& name : bundleNames) AddIgnoreList(moveScenePoint, name);
}

void UnloadAssetUtils::UnloadBundles(MoveScenePoint moveScenePoint) {
    const BundlesOfScreen bundles = std::exchange(All()[moveScenePoint], {});
    for (const std::string& name : bundles.Unload)
        if (std::ranges::find(bundles.Ignore, name) == bundles.Ignore.end())
            AssetbundleHelper::Instance()->UnloadAsset(name);
    AssetbundleHelper::Instance()->UnloadUnusedAssets();
}

void UnloadAssetUtils::UnloadBundlesOf(const std::string& sceneName) {
    for (const auto& entry : All())
        if (LoadSceneConst::SceneOf(entry.first) == sceneName) UnloadBundles(entry.first);
}

void UnloadAssetUtils::UnloadBundlesOtherHome() {
    for (const auto& entry : All())
        if (entry.first != MoveScenePoint::Home) UnloadBundles(entry.first);
}

void UnloadAssetUtils::IncAssetReleaseCounter() {
    struct Counter {
        int32_t Changes = 0;
    };
    static Engine::ProgramWide<Counter> s_release;
    int32_t& changes = s_release.Get().Changes;
    changes = (changes + 1) % 8;
    if (changes == 0) AssetbundleHelper::Instance()->UnloadUnusedAssets();
}

} // namespace Gui
