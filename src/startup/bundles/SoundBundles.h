#pragma once

#include "ui/sound/ISoundBundles.h"

namespace Gui {

// The sound managers' way to the bundles of the game.
class SoundBundles final : public Core::Sound::ISoundBundles {
public:
    void LoadAssetBundle(const std::string& bundle, Done success, Done error) override;
    void GetAsset(const std::string& bundle, const std::string& asset, const Engine::AssetKind& kind,
                  AssetDone success, Done error) override;
    void GetAssetFromLocal(const std::string& bundle, const std::string& asset, const Engine::AssetKind& kind,
                           AssetDone success, Done error) override;
    bool ContainsLocalFiles(const std::string& bundle) const override;
    void UnloadAssetWithDependencies(const std::string& bundle) override;
};

} // namespace Gui
