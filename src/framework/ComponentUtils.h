#pragma once

#include "engine/stage/SceneObject.h"

#include <string_view>

namespace Core {

// Showing, finding and clearing scene objects where one may be missing: then nothing happens, and nothing is
// found.
struct ComponentUtils {
    using SceneObject = Engine::Ref<Engine::SceneObject>;
    using Component = Engine::Ref<Engine::Component>;

    static void SetActiveSceneObject(SceneObject gameobject, bool activeStatus) {
        if (gameobject) gameobject->SetActive(activeStatus);
    }
    static void SetActiveTransform(SceneObject transform, bool activeStatus) {
        SetActiveSceneObject(transform, activeStatus);
    }
    static void SafeSetActive(SceneObject target, bool activeStatus) {
        SetActiveSceneObject(target, activeStatus);
    }
    static void SafeSetActive(Component target, bool activeStatus) {
        if (target) target->Host().SetActive(activeStatus);
    }
    static void SetEnableAnimator(SceneObject transform, bool enable); // off, it stops where it is
    static void DisableChildObject(SceneObject parent_trans, bool isActive);

    template <class T> static Engine::Ref<T> SafeGetComponent(SceneObject target) {
        return target ? target->GetComponent<T>() : nullptr;
    }
    template <class T> static Engine::Ref<T> SafeGetComponent(Component target) {
        return target ? target->Host().GetComponent<T>() : nullptr;
    }
    // By the child's name or a path "a/b".
    static SceneObject SafeFindChild(Component self, std::string_view name) {
        return self ? self->Host().Find(name) : nullptr;
    }

    // They go at the end of the frame and can still be counted until then.
    static void DestroyChildObject(Engine::SceneObject& parent_trans);
    static void DestroyImmediateChildObject(Engine::SceneObject& parent_trans);
};

struct LayerUtils {
    // With everything below.
    static void SetLayerRecursively(Engine::SceneObject& self, std::string_view layer) {
        self.SetLayer(layer, true);
    }
    static void SetLayerRecursively(Engine::Component& self, std::string_view layer) {
        SetLayerRecursively(self.Host(), layer);
    }
};

} // namespace Core
