#pragma once

#include "engine/ProgramWide.h"

namespace Core {

// A plain object that is made when first asked for and lives as long as the program.
template <class T> class ScriptableSingleton {
public:
    static T& Instance() {
        static Engine::ProgramWide<T> s_instance;
        return s_instance.Get();
    }
};

} // namespace Core
