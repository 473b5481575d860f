#pragma once

#include "engine/Object.h"
#include "framework/IManager.h"
#include "framework/LibraryManager.h"

namespace Gui {

// Notifies every manager when the program ends.
class QuitManager : public Engine::Object {
public:
    void Quit() {
        for (const auto& manager : Core::LibraryManager::Instance().GetAllLibraries<Core::IManager>())
            manager->Quit();
    }
};

} // namespace Gui
