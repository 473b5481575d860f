#pragma once

#include "engine/ProgramWide.h"

namespace Core {

// A plain object that is created at first use and lives as long as the program.
template <class T> class ScriptableSingleton {
public:
    static T& Instance() {
        static Engine::ProgramWide<T> s_instance;
        return s_instance.Get();
    }
};

} // namespace Core
