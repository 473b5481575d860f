#include "framework/ApplicationUtils.h"

#include "framework/IManager.h"
#include "framework/LibraryManager.h"

namespace Core {

COMPONENT_TYPE(ApplicationUtils, BaseBehaviour);

void ApplicationUtils::OnApplicationQuit() {
    for (const Engine::Ref<IManager>& manager : LibraryManager::Instance().GetAllLibraries<IManager>())
        manager->Quit();
}

} // namespace Core
