#include "bundles/GameBundles.h"

#include "bundles/AssetbundleHelper.h"

namespace Gui {

void GameBundles::LoadAssetBundle(const std::string& bundle, Done success, Done error) {
    AssetbundleHelper::Instance()->LoadAssetBundle(bundle, std::move(success), std::move(error));
}

void GameBundles::GetAsset(const std::string& bundle, const std::string& asset, const Engine::AssetKind& kind,
                           AssetDone success, Done error) {
    AssetbundleHelper::Instance()->GetLargeAsset(bundle, asset, kind, std::move(success), std::move(error));
}

void GameBundles::GetAssetFromLocal(const std::string& bundle, const std::string& asset,
                                    const Engine::AssetKind& kind, AssetDone success, Done error) {
    AssetbundleHelper::Instance()->GetAssetFromLocal(bundle, asset, kind, std::move(success),
                                                     std::move(error));
}

bool GameBundles::ContainsLocalFiles(const std::string& bundle) const {
    return AssetbundleHelper::Instance()->ContainsLocalFiles(bundle);
}

void GameBundles::UnloadAsset(const std::string& bundle) {
    AssetbundleHelper::Instance()->UnloadAsset(bundle);
}

void GameBundles::UnloadAssetWithDependencies(const std::string& bundle) {
    AssetbundleHelper::Instance()->UnloadAssetWithDependencies(bundle);
}

void GameBundles::UnloadUnusedAssets() {
    AssetbundleHelper::Instance()->UnloadUnusedAssets();
}

} // namespace Gui
