#include "engine/draw/RectangleMask.h"

#include "engine/draw/DrawScope.h"
#include "engine/stage/SceneObject.h"

namespace Engine {

COMPONENT_TYPE(RectangleMask, Drawable);

void RectangleMask::ApplyTo(DrawScope& scope) const {
    if (IsEnabled()) scope.Clip(Host().Area());
}

} // namespace Engine
