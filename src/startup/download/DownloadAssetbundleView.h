#pragma once

#include "framework/GameBaseView.h"

namespace Gui::DownloadAssetbundle {

// Shows on the loading window how far the download has come.
class DownloadAssetbundleView : public Core::GameBaseView {
    COMPONENT(DownloadAssetbundleView)
public:
    void InitiallizeFromService();

    // From then on the gauge follows the download.
    void ShowGauge(bool isShown);

    void OnUpdate() override;

private:
    bool m_activeGaugeView = false;
};

} // namespace Gui::DownloadAssetbundle
