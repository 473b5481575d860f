#include "features/home/screens/HomeContext.h"

#include "bundles/UnloadAssetUtils.h"
#include "scenes/LoadingViewManager.h"
#include "scenes/MoveSceneHelper.h"
#include "ui/EventSystemUtils.h"

namespace Gui {

COMPONENT_TYPE(HomeContext, Core::BaseBehaviour, OPERATION(ActiveScene));

void HomeContext::Init() {
    UnloadAssetUtils::Init(MoveScenePoint::Home);
}

void HomeContext::NotifyDestroy() {
    UnloadAssetUtils::UnloadBundles(MoveScenePoint::Home);
}

void HomeContext::ActiveScene(bool isActive) {
    if (isActive) {
        MoveSceneHelper::Instance()->Initialize();
        LoadingViewManager::Instance()->CloseLoadingWindow();
        EventSystemUtils::Instance()->SetEventSystem(true);
    } else {
        MoveSceneHelper::Instance()->Close();
        UnloadAssetUtils::UnloadBundles(MoveScenePoint::Home);
    }
    GameBaseContext::ActiveScene(isActive);
}

} // namespace Gui
