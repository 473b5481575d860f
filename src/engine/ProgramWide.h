#pragma once

#include <functional>

namespace Engine {

// EndProgram runs the registered actions, the last one first. It is called once when the program ends, so
// that a test can start another one.
void EndProgram();
void AtProgramEnd(std::function<void()> action);

// The only instance of a class in the program: created at first use, destroyed when the program ends.
//
//     LibraryManager& LibraryManager::Instance() {
//         static Engine::ProgramWide<LibraryManager> s_instance;
//         return s_instance.Get();
//     }
//
// A class with a private constructor must declare ProgramWide<itself> a friend.
template <class T> class ProgramWide {
public:
    T& Get() {
        if (!m_value) {
            m_value = new T();
            AtProgramEnd([this] {
                delete m_value;
                m_value = nullptr;
            });
        }
        return *m_value;
    }
    bool Exists() const { return m_value != nullptr; }

private:
    T* m_value = nullptr;
};

} // namespace Engine
