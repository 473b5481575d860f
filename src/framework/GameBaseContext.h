#pragma once

#include "engine/stage/Stage.h"
#include "framework/BaseBehaviour.h"

namespace Core {

// What both contexts share: the steps of a scene's root, which overrides call first, and the way to the one
// context of its class. T is the context, Base what it derives from.
template <class T, class Base> class SceneContext : public Base {
public:
    // Missing when no loaded scene has one; it is never made here.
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

// The root of a screen's scene, for those who show and hide screens without knowing them.
class SceneRoot : public BaseBehaviour {
public:
    virtual void ActiveScene(bool isActive) { Host().SetActive(isActive); } // overrides call it last
};

// A screen's own root. It owns the screen's command and service and finds its view among its children:
//
//     class HomeContext : public Core::GameBaseContext<HomeContext> {
//         COMPONENT(HomeContext)
//     public:
//         void StartCommand() override { ... m_command.Execute(); }
//     };
template <class T> class GameBaseContext : public SceneContext<T, SceneRoot> {};

} // namespace Core
