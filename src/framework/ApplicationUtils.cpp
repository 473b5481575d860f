#include "framework/ApplicationUtils.h"

#include "startup/ApplicationManager.h"

namespace Core {

COMPONENT_TYPE(ApplicationUtils, BaseBehaviour);

void ApplicationUtils::OnApplicationQuit() {
    Gui::ApplicationManager::Instance()->ClearAndQuitManager();
}

} // namespace Core
