#pragma once

#include "framework/IAssetBundles.h"

namespace Gui {

// Implements Core::IAssetBundles with the game's AssetbundleHelper. GetAsset reads in the background, because
// many pictures at once would hold up a frame.
class GameBundles final : public Core::IAssetBundles {
public:
    void LoadAssetBundle(const std::string& bundle, Done success, Done error) override;
    void GetAsset(const std::string& bundle, const std::string& asset, const Engine::AssetKind& kind,
                  AssetDone success, Done error) override;
    void GetAssetFromLocal(const std::string& bundle, const std::string& asset, const Engine::AssetKind& kind,
                           AssetDone success, Done error) override;
    bool ContainsLocalFiles(const std::string& bundle) const override;
    void UnloadAsset(const std::string& bundle) override;
    void UnloadAssetWithDependencies(const std::string& bundle) override;
    void UnloadUnusedAssets() override;
};

} // namespace Gui
