#include "framework/DataManager.h"

namespace Core {

DataManager& DataManager::Instance() {
    static Engine::ProgramWide<DataManager> s_instance;
    return s_instance.Get();
}

} // namespace Core
