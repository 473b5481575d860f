#pragma once

#include "framework/GameBaseView.h"

namespace Gui::DownloadAssetbundle {

// Shows the progress of the download in the loading window.
class DownloadAssetbundleView : public Core::GameBaseView {
    COMPONENT(DownloadAssetbundleView)
public:
    void InitiallizeFromService();

    // While shown, the gauge follows the download.
    void ShowGauge(bool isShown);

    void OnUpdate() override;

private:
    bool m_activeGaugeView = false;
};

} // namespace Gui::DownloadAssetbundle
