#pragma once

#include "engine/assets/BundleCache.h"
#include "network/settings/UserBuildSettingConst.h"

#include <string>

namespace Gui {

// A bundle by its name, from this device or from the server.
struct ServerBundles {
    static constexpr uint32_t CacheVersion = 1;

    static Engine::Ptr<Engine::BundleRequest> Fetch(const std::string& name) {
        const std::string base = Core::Network::UserBuildSettingConst::Instance().GetAssetBundleBaseUrl();
        return Engine::BundleCache::Fetch({.Url = base + "/Android/" + name}, CacheVersion);
    }
};

} // namespace Gui
