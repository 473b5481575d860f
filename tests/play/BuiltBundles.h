#pragma once

#include "engine/assets/Bundle.h"
#include "engine/assets/Resources.h"
#include "framework/IAssetBundles.h"

#include <map>

namespace Play {

// Loads the bundles made by the build, without delay, as if the player had downloaded them all.
class BuiltBundles : public Core::IAssetBundles {
public:
    static void Use() { SetCurrent(Engine::MakePtr<BuiltBundles>()); }

    void LoadAssetBundle(const std::string& bundle, Done success, Done error) override {
        const Done& answer = Open(bundle) ? success : error;
        if (answer) answer();
    }
    void GetAsset(const std::string& bundle, const std::string& asset, const Engine::AssetKind& kind,
                  AssetDone success, Done error) override {
        if (const auto opened = Open(bundle))
            success(opened->Load(asset, kind));
        else if (error)
            error();
    }
    void GetAssetFromLocal(const std::string& bundle, const std::string& asset, const Engine::AssetKind& kind,
                           AssetDone success, Done error) override {
        GetAsset(bundle, asset, kind, std::move(success), std::move(error));
    }
    bool ContainsLocalFiles(const std::string& bundle) const override {
        return std::filesystem::exists(FileOf(bundle));
    }
    void UnloadAsset(const std::string& bundle) override { m_open.erase(bundle); }
    void UnloadAssetWithDependencies(const std::string& bundle) override { m_open.erase(bundle); }
    void UnloadUnusedAssets() override {}

private:
    static std::filesystem::path FileOf(const std::string& bundle) {
        return Engine::Resources::Folder() / "assetbundles/Android" / bundle;
    }
    Engine::Ptr<Engine::Bundle> Open(const std::string& bundle) {
        Engine::Ptr<Engine::Bundle>& opened = m_open[bundle];
        if (!opened && ContainsLocalFiles(bundle)) opened = Engine::Bundle::Open(FileOf(bundle));
        return opened;
    }

    std::map<std::string, Engine::Ptr<Engine::Bundle>> m_open;
};

} // namespace Play
