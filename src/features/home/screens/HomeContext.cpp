#include "features/home/screens/HomeContext.h"

#include "startup/MoveSceneHelper.h"

namespace Gui {

COMPONENT_TYPE(HomeContext, Core::BaseBehaviour, OPERATION(ActiveScene));

void HomeContext::ActiveScene(bool isActive) {
    if (isActive) MoveSceneHelper::Instance()->Initialize();
    GameBaseContext::ActiveScene(isActive);
}

} // namespace Gui
