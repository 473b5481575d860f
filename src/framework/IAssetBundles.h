#pragma once

#include "engine/assets/Asset.h"

#include <functional>
#include <string>

namespace Core {

// Access to the asset bundles for the windows and sounds that all screens share. Implemented by the code that
// loads the game's bundles.
class IAssetBundles {
public:
    using Done = std::function<void()>;
    using AssetDone = std::function<void(const Engine::Ptr<Engine::Object>& asset)>; // null if missing

    virtual ~IAssetBundles() = default;

    virtual void LoadAssetBundle(const std::string& bundle, Done success, Done error) = 0;
    virtual void GetAsset(const std::string& bundle, const std::string& asset, const Engine::AssetKind& kind,
                          AssetDone success, Done error) = 0;
    // Like GetAsset, but fails if the bundle has not been downloaded before.
    virtual void GetAssetFromLocal(const std::string& bundle, const std::string& asset,
                                   const Engine::AssetKind& kind, AssetDone success, Done error) = 0;
    virtual bool ContainsLocalFiles(const std::string& bundle) const = 0;
    virtual void UnloadAsset(const std::string& bundle) = 0;
    virtual void UnloadAssetWithDependencies(const std::string& bundle) = 0;
    virtual void UnloadUnusedAssets() = 0; // frees assets that nothing uses any more

    // Throws MissingReference before SetCurrent has been called.
    static IAssetBundles& Current();
    static void SetCurrent(Engine::Ptr<IAssetBundles> bundles);
};

} // namespace Core
