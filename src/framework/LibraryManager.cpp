#include "framework/LibraryManager.h"

namespace Core {

LibraryManager& LibraryManager::Instance() {
    static Engine::ProgramWide<LibraryManager> s_instance;
    return s_instance.Get();
}

// Destroys the last one first, because objects may use those registered before them.
LibraryManager::~LibraryManager() {
    while (!m_libraries.empty()) m_libraries.pop_back();
}

Engine::Object* LibraryManager::Find(Key type) const {
    for (const Entry& library : m_libraries)
        if (library.Type == type) return library.Object.Get();
    return nullptr;
}

} // namespace Core
