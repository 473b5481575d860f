#pragma once

#include "framework/GameBaseView.h"

namespace Gui::DownloadAssetbundle {

// Stands between the title and the game.
class DownloadAssetbundleView : public Core::GameBaseView {
    COMPONENT(DownloadAssetbundleView)
public:
    void StartView() override;

private:
    void GotoNextScne();
};

} // namespace Gui::DownloadAssetbundle
