#pragma once

#include "engine/ProgramWide.h"
#include "engine/stage/Stage.h"

#include <string>

namespace Core {

// A component that is created at first use and survives scene changes. If there are two, the one that
// Instance found first stays.
template <class T> class SingletonBehaviour : public Engine::Component {
public:
    static Engine::Ref<T> Instance() {
        static Engine::ProgramWide<State> s_state;
        State& state = s_state.Get();
        if (!state.Instance) state.Instance = Engine::Stage::Current().FindComponent<T>();
        if (!state.Instance)
            state.Instance = Engine::SceneObject::Make(std::string(T::Type.Name)).template AddComponent<T>();
        if (!state.IsKept) {
            state.IsKept = true;
            Engine::Stage::Current().GetScenes().KeepForever(state.Instance->Host());
        }
        return state.Instance;
    }

    void OnCreated() override {
        if (Instance().Get() != this) Destroy();
    }

private:
    struct State {
        Engine::Ref<T> Instance;
        bool IsKept = false;
    };
};

} // namespace Core
