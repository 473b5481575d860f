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

std::map<std::string, BundlesOfScreen>& All() {
    static Engine::ProgramWide<std::map<std::string, BundlesOfScreen>> s_all;
    return s_all.Get();
}

void Add(std::vector<std::string>& names, const std::string& bundleName) {
    if (!bundleName.empty()) Core::ListUtils::AddToNotDuplicate(names, bundleName);
}

} // namespace

void UnloadAssetUtils::Init(const ScreenName& screen) {
    if (!All()[screen.Scene].Unload.empty()) UnloadBundles(screen);
    All()[screen.Scene] = {};
}

void UnloadAssetUtils::AddUnloadList(const ScreenName& screen, const std::string& bundleName) {
    Add(All()[screen.Scene].Unload, bundleName);
}

void UnloadAssetUtils::AddRangeUnloadList(const ScreenName& screen,
                                          const std::vector<std::string>& bundleNames) {
    for (const std::string& name : bundleNames) AddUnloadList(screen, name);
}

void UnloadAssetUtils::AddIgnoreList(const ScreenName& screen, const std::string& bundleName) {
    Add(All()[screen.Scene].Ignore, bundleName);
}

void UnloadAssetUtils::AddRangeIgnoreList(const ScreenName& screen,
                                          const std::vector<std::string>& bundleNames) {
    for (const std::string& name : bundleNames) AddIgnoreList(screen, name);
}

void UnloadAssetUtils::UnloadBundles(const ScreenName& screen) {
    const BundlesOfScreen bundles = std::exchange(All()[screen.Scene], {});
    for (const std::string& name : bundles.Unload)
        if (std::ranges::find(bundles.Ignore, name) == bundles.Ignore.end())
            AssetbundleHelper::Instance()->UnloadAsset(name);
    AssetbundleHelper::Instance()->UnloadUnusedAssets();
}

void UnloadAssetUtils::UnloadBundlesOtherHome() {
    for (const auto& entry : All()) // UnloadBundles empties entries but keeps them
        if (entry.first != LoadSceneConst::HOME) UnloadBundles(entry.first);
}

void UnloadAssetUtils::IncAssetReleaseCounter() {
    constexpr int32_t ChangesPerRelease = 8;
    struct Counter {
        int32_t Changes = 0;
    };
    static Engine::ProgramWide<Counter> s_sinceRelease;
    int32_t& changes = s_sinceRelease.Get().Changes;
    changes = (changes + 1) % ChangesPerRelease;
    if (changes == 0) AssetbundleHelper::Instance()->UnloadUnusedAssets();
}

} // namespace Gui
