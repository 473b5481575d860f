#pragma once

#include "engine/draw/Drawable.h"

namespace Engine {

// Clips its object and all descendants to the object's rectangle, unless it is disabled.
class RectangleMask : public Drawable {
    COMPONENT(RectangleMask)
public:
    void ApplyTo(DrawScope& scope) const override;
};

} // namespace Engine
