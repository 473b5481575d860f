#pragma once

#include "engine/stage/Stage.h"
#include "framework/BaseBehaviour.h"

namespace Core {

// The common part of all contexts: the lifecycle of a scene's root, and access to the only instance of T, the
// context class. Overrides call the base's method first.
template <class T, class Base> class SceneContext : public Base {
public:
    // Null if no loaded scene has one. Never creates one.
    static Engine::Ref<T> Instance() {
        if (!s_instance) s_instance = Engine::Stage::Current().FindComponent<T>();
        return s_instance;
    }

    virtual void Init() {}
    virtual void StartCommand() {} // before its first frame
    virtual void UpdateCommand() {}
    virtual void LateUpdateCommand() {} // after every UpdateCommand of the frame
    virtual void NotifyDestroy() {}

    void OnCreated() final { Init(); }
    void OnStart() final { StartCommand(); }
    void OnUpdate() final { UpdateCommand(); }
    void OnLateUpdate() final { LateUpdateCommand(); }
    void OnDestroyed() final { NotifyDestroy(); }

protected:
    static void SetInstance(Engine::Ref<T> instance) { s_instance = instance; }

private:
    static inline Engine::Ref<T> s_instance;
};

// The root of a screen's scene, for code that shows and hides screens without knowing their types.
class SceneRoot : public BaseBehaviour {
public:
    virtual void ActiveScene(bool isActive) { Host().SetActive(isActive); } // overrides call it last
};

// A screen's own root. It usually holds the screen's view, and its command and service if there are any:
//
//     class HomeContext : public Core::GameBaseContext<HomeContext> {
//         COMPONENT(HomeContext)
//     public:
//         void StartCommand() override { ... m_command.Execute(); }
//     };
template <class T> class GameBaseContext : public SceneContext<T, SceneRoot> {};

} // namespace Core
