#pragma once

#include "engine/stage/Stage.h"
#include "framework/BaseBehaviour.h"

namespace Core {

// A service that some scene contains, reached from anywhere while that scene is loaded:
//
//     class ServerTimer : public SimpleSingleTone<ServerTimer> { ... };
//     ServerTimer::Instance()->GetServerTimeNow();
template <class T> class SimpleSingleTone : public BaseBehaviour {
public:
    // Missing when no loaded scene holds one; it is never made here.
    static Engine::Ref<T> Instance() {
        static Engine::Ref<T> s_instance;
        if (!s_instance) s_instance = Engine::Stage::Current().FindComponent<T>();
        return s_instance;
    }
};

} // namespace Core
