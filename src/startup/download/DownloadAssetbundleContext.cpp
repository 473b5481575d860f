#include "startup/download/DownloadAssetbundleContext.h"

#include "bundles/AssetBundleNameConst.h"
#include "bundles/AssetbundleHelper.h"
#include "scenes/LoadSceneConst.h"
#include "scenes/LoadSceneHelper.h"
#include "scenes/LoadingViewManager.h"
#include "startup/boot/BootContext.h"
#include "startup/download/DownloadAssetbundleView.h"

namespace Gui::DownloadAssetbundle {

COMPONENT_TYPE(DownloadAssetbundleContext, Core::BaseBehaviour, OPERATION(GotoHome), OPERATION(UnloadScene));

void DownloadAssetbundleContext::StartCommand() {
    view = Host().GetComponentBelow<DownloadAssetbundleView>(/*withHidden=*/true);
    AssetbundleHelper::Instance()->UnloadAsset(AssetBundleNameConst::AssetName_TitleBackgroundMotionCanvas);
    view->InitiallizeFromService();
}

void DownloadAssetbundleContext::GotoNextScne(const std::string& nextScene) {
    BootContext::Instance()->SetFrameRate();
    LoadSceneHelper::Instance()->LoadScene(nextScene, SceneLoadType::LoadAsync, SceneLoadModel::Single);
}

void DownloadAssetbundleContext::ReturnToTitle() {
    GotoNextScne(LoadSceneConst::RETURN_TITLE);
}

void DownloadAssetbundleContext::GotoHome() {
    GotoNextScne(LoadSceneConst::HOME);
}

void DownloadAssetbundleContext::UnloadScene() {
    LoadSceneHelper::Instance()->UnloadScene(LoadSceneConst::DOWNLOAD_ASSETBUNDLE);
    LoadingViewManager::Instance()->CloseLoadingWindow();
}

} // namespace Gui::DownloadAssetbundle
