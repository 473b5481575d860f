#pragma once

#include "engine/stage/SceneObject.h"

#include <string_view>

namespace Core {

// Helpers to show, find and clear scene objects. If an object is null, they do nothing or return null.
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
    static void SetEnableAnimator(SceneObject transform, bool enable); // disabling freezes the animation
    static void DisableChildObject(SceneObject parent_trans, bool isActive);

    template <class T> static Engine::Ref<T> SafeGetComponent(SceneObject target) {
        return target ? target->GetComponent<T>() : nullptr;
    }
    template <class T> static Engine::Ref<T> SafeGetComponent(Component target) {
        return target ? target->Host().GetComponent<T>() : nullptr;
    }
    // Finds a child by its name or by a path like "a/b".
    static SceneObject SafeFindChild(Component self, std::string_view name) {
        return self ? self->Host().Find(name) : nullptr;
    }

    // Destroys the children at the end of the frame; until then they are still counted.
    static void DestroyChildObject(Engine::SceneObject& parent_trans);
    static void DestroyImmediateChildObject(Engine::SceneObject& parent_trans);
};

struct LayerUtils {
    // Sets the layer of the object and all its descendants.
    static void SetLayerRecursively(Engine::SceneObject& self, std::string_view layer) {
        self.SetLayer(layer, true);
    }
    static void SetLayerRecursively(Engine::Component& self, std::string_view layer) {
        SetLayerRecursively(self.Host(), layer);
    }
};

} // namespace Core
