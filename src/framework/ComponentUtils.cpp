#include "framework/ComponentUtils.h"

#include "engine/animation/Animator.h"

namespace Core {

void ComponentUtils::SetEnableAnimator(SceneObject transform, bool enable) {
    if (const Engine::Ref<Engine::Animator> animator = SafeGetComponent<Engine::Animator>(transform))
        animator->SetEnabled(enable);
}

void ComponentUtils::DisableChildObject(SceneObject parent_trans, bool isActive) {
    if (!parent_trans) return;
    // A copy, because children may be added or removed while they are shown or hidden.
    const std::vector<Engine::SceneObject*> children = parent_trans->Children();
    for (Engine::SceneObject* child : children) child->SetActive(isActive);
}

void ComponentUtils::DestroyChildObject(Engine::SceneObject& parent_trans) {
    parent_trans.DestroyChildren();
}

void ComponentUtils::DestroyImmediateChildObject(Engine::SceneObject& parent_trans) {
    while (parent_trans.ChildCount() > 0) parent_trans.Child(parent_trans.ChildCount() - 1).DestroyNow();
}

} // namespace Core
