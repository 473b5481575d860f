#pragma once

#include "engine/ProgramWide.h"
#include "engine/Ptr.h"
#include "engine/Ref.h"

#include <vector>

namespace Core {

// The program's long-lived objects, one of each type, accessible from anywhere:
//
//     Core::Library<UserManager>()->GetPlayer()
class LibraryManager {
public:
    static LibraryManager& Instance();

    // Keeps the first object of a type for the whole run; later ones are ignored.
    template <class T> void Regist(Engine::Ptr<T> obj) {
        if (obj && !IsRegist<T>()) m_libraries.push_back({KeyOf<T>(), obj});
    }
    // Returns the object registered as exactly T, not as a base or derived class. Null if there is none.
    template <class T> Engine::Ref<T> GetLibrary() const { return static_cast<T*>(Find(KeyOf<T>())); }
    template <class T> bool IsRegist() const { return Find(KeyOf<T>()) != nullptr; }

    // Returns every object that is a T, in the order of registration.
    template <class T> std::vector<Engine::Ref<T>> GetAllLibraries() const {
        std::vector<Engine::Ref<T>> found;
        for (const Entry& library : m_libraries)
            if (T* fitting = dynamic_cast<T*>(library.Object.Get())) found.push_back(fitting);
        return found;
    }

private:
    friend class Engine::ProgramWide<LibraryManager>;

    using Key = const void*;
    struct Entry {
        Key Type;
        Engine::Ptr<Engine::Object> Object;
    };

    LibraryManager() = default;
    ~LibraryManager();

    template <class T> static Key KeyOf() {
        static const char s_key = 0;
        return &s_key;
    }
    Engine::Object* Find(Key type) const;

    std::vector<Entry> m_libraries;
};

// Returns the manager of that type. Null before the title screen has registered the managers.
template <class T> Engine::Ref<T> Library() {
    return LibraryManager::Instance().GetLibrary<T>();
}

} // namespace Core
