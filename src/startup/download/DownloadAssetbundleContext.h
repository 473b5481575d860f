#pragma once

#include "framework/GameBaseContext.h"
#include "startup/download/DownloadAssetbundleService.h"

namespace Gui::DownloadAssetbundle {

class DownloadAssetbundleView;

// Between the title and the game: fetches what the game needs on this device, and opens what every screen
// shares.
class DownloadAssetbundleContext : public Core::GameBaseContext<DownloadAssetbundleContext> {
    COMPONENT(DownloadAssetbundleContext)
public:
    void StartCommand() override;

    void GotoNextScne(const std::string& nextScene);
    void ReturnToTitle();

    DownloadAssetbundleService service;
    Engine::Ref<DownloadAssetbundleView> view;
};

} // namespace Gui::DownloadAssetbundle
