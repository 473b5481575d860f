#include "engine/draw/OpacityGroup.h"

#include "engine/draw/DrawScope.h"
#include "engine/stage/SceneObject.h"

namespace Engine {

COMPONENT_TYPE(OpacityGroup, Drawable, OPTIONAL_FIELD("alpha", m_alpha),
               OPTIONAL_FIELD("interactable", m_isInteractable),
               OPTIONAL_FIELD("catchesTouches", m_catchesTouches));

Tween OpacityGroup::FadeTo(float alpha, float seconds) {
    return Tweens::To(
        this, [this] { return Alpha(); }, [this](float value) { SetAlpha(value); }, alpha, seconds);
}

bool OpacityGroup::AllowsInput(const SceneObject& object) {
    for (const SceneObject* above = &object; above; above = above->Parent().Get())
        if (const Ref<OpacityGroup> group = above->GetComponent<OpacityGroup>())
            if (group->IsEnabled() && !group->m_isInteractable) return false;
    return true;
}

void OpacityGroup::ApplyTo(DrawScope& scope) const {
    if (!IsEnabled()) return;
    scope.Opacity *= m_alpha;
    scope.CatchesTouches = scope.CatchesTouches && m_catchesTouches;
}

} // namespace Engine
