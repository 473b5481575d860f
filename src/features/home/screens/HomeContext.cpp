#include "features/home/screens/HomeContext.h"

#include "startup/LoadingViewManager.h"
#include "startup/MoveSceneHelper.h"
#include "ui/EventSystemUtils.h"

namespace Gui {

COMPONENT_TYPE(HomeContext, Core::BaseBehaviour, OPERATION(ActiveScene));

void HomeContext::ActiveScene(bool isActive) {
    if (isActive) {
        MoveSceneHelper::Instance()->Initialize();
        LoadingViewManager::Instance()->CloseLoadingWindow();
        EventSystemUtils::Instance()->SetEventSystem(true);
    } else {
        MoveSceneHelper::Instance()->Close();
    }
    GameBaseContext::ActiveScene(isActive);
}

} // namespace Gui
