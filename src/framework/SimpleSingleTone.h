#pragma once

#include "engine/stage/Stage.h"
#include "framework/BaseBehaviour.h"

namespace Core {

// A service that one of the scenes contains, accessible from anywhere while that scene is loaded:
//
//     class ServerTimer : public SimpleSingleTone<ServerTimer> { ... };
//     ServerTimer::Instance()->GetServerTimeNow();
template <class T> class SimpleSingleTone : public BaseBehaviour {
public:
    // Null if no loaded scene has one. Never creates one.
    static Engine::Ref<T> Instance() {
        static Engine::Ref<T> s_instance;
        if (!s_instance) s_instance = Engine::Stage::Current().FindComponent<T>();
        return s_instance;
    }
};

} // namespace Core
