#pragma once

#include <functional>

namespace Engine {

// Runs what was registered, last first. Called once when the program ends, so that a test can start another.
void EndProgram();
void AtProgramEnd(std::function<void()> action);

// The one instance of a class for the whole program: made at first use, gone when the program ends.
//
//     LibraryManager& LibraryManager::Instance() {
//         static Engine::ProgramWide<LibraryManager> s_instance;
//         return s_instance.Get();
//     }
//
// A class with a private constructor names ProgramWide<itself> as its friend.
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
