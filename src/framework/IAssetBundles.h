#pragma once

#include "engine/assets/Asset.h"

#include <functional>
#include <string>

namespace Core {

// The asset bundles as windows and sounds use them that all screens share. Whoever loads bundles for the game
// stands behind this.
class IAssetBundles {
public:
    using Done = std::function<void()>;
    using AssetDone = std::function<void(const Engine::Ptr<Engine::Object>& asset)>; // empty: not in there

    virtual ~IAssetBundles() = default;

    virtual void LoadAssetBundle(const std::string& bundle, Done success, Done error) = 0;
    virtual void GetAsset(const std::string& bundle, const std::string& asset, const Engine::AssetKind& kind,
                          AssetDone success, Done error) = 0;
    // Only of bundles that were downloaded before.
    virtual void GetAssetFromLocal(const std::string& bundle, const std::string& asset,
                                   const Engine::AssetKind& kind, AssetDone success, Done error) = 0;
    virtual bool ContainsLocalFiles(const std::string& bundle) const = 0;
    virtual void UnloadAsset(const std::string& bundle) = 0;
    virtual void UnloadAssetWithDependencies(const std::string& bundle) = 0;
    virtual void UnloadUnusedAssets() = 0; // what was taken and is no longer held

    // Raises MissingReference while nobody has been named.
    static IAssetBundles& Current();
    static void SetCurrent(Engine::Ptr<IAssetBundles> bundles);
};

} // namespace Core
