#include "startup/download/DownloadAssetbundleView.h"

#include "bundles/AssetbundleHelper.h"
#include "engine/Program.h"
#include "scenes/LoadingViewManager.h"
#include "startup/download/DownloadAssetbundleContext.h"

namespace Gui::DownloadAssetbundle {

COMPONENT_TYPE(DownloadAssetbundleView, Core::GameBaseView);

void DownloadAssetbundleView::InitiallizeFromService() {
    constexpr int DownloadFrameRate = 60;
    Engine::Program::SetTargetRate(DownloadFrameRate);
    LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::DataLoading);
    AssetbundleHelper::Instance()->LoadAssetFileList();
    DownloadAssetbundleContext::Instance()->service.DownloadAssetListCsv();
}

void DownloadAssetbundleView::ShowGauge(bool isShown) {
    m_activeGaugeView = isShown;
    if (isShown) LoadingViewManager::Instance()->ResetLoadGauge();
    LoadingViewManager::Instance()->ActiveGauge(isShown);
}

void DownloadAssetbundleView::OnUpdate() {
    if (!m_activeGaugeView) return;
    const DownloadAssetbundleService& service = DownloadAssetbundleContext::Instance()->service;
    const double downloaded = service.GetDownloadedSize(), total = service.GetTotalDownloadSize();
    const float progress = total > 0 ? static_cast<float>(downloaded / total) : 0.0f;
    LoadingViewManager& loading = *LoadingViewManager::Instance();
    loading.SetTotalProgressPersent(progress, service.GetDonwloadFinishedCount(),
                                    service.GetTotalAssetCount());
    loading.SetAssetSize(AssetbundleHelper::CountSize(downloaded), AssetbundleHelper::CountSize(total));
}

} // namespace Gui::DownloadAssetbundle
