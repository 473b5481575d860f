#include "startup/download/DownloadAssetbundleView.h"

#include "engine/Log.h"
#include "engine/time/Timers.h"
#include "framework/DataManager.h"
#include "framework/DataTransferKeys.h"
#include "startup/LoadSceneConst.h"
#include "startup/LoadSceneHelper.h"
#include "startup/LoadingViewManager.h"

namespace Gui::DownloadAssetbundle {

COMPONENT_TYPE(DownloadAssetbundleView, Core::GameBaseView);

void DownloadAssetbundleView::StartView() {
    LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::DataLoading);
    Engine::Log::Debug("nothing is downloaded ahead: bundles come when they are needed");
    Engine::Timers::Once(this, 1, [this] { GotoNextScne(); });
}

void DownloadAssetbundleView::GotoNextScne() {
    const auto next = Core::DataManager::Instance().GetDataOnce<std::string>(
        Core::DataTransferKeys::RegistKeyForNextScnetToAssetDownloaded);
    LoadSceneHelper::Instance()->LoadScene(next.value_or(LoadSceneConst::HOME), SceneLoadType::LoadAsync,
                                           SceneLoadModel::Single);
}

} // namespace Gui::DownloadAssetbundle
