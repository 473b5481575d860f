#pragma once

#include "framework/GameBaseContext.h"
#include "startup/download/DownloadAssetbundleService.h"

namespace Gui::DownloadAssetbundle {

class DownloadAssetbundleView;

// The screen between the title and the game. It downloads the bundles that the game needs, and loads those
// that all screens share.
class DownloadAssetbundleContext : public Core::GameBaseContext<DownloadAssetbundleContext> {
    COMPONENT(DownloadAssetbundleContext)
public:
    void StartCommand() override;

    void GotoNextScne(const std::string& nextScene);
    void ReturnToTitle();

    // For the buttons and animations of the scene file. Has no caller there yet.
    void GotoHome();
    void UnloadScene(); // closes this screen, which must lie over another one

    DownloadAssetbundleService service;
    Engine::Ref<DownloadAssetbundleView> view;
};

} // namespace Gui::DownloadAssetbundle
