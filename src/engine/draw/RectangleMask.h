#pragma once

#include "engine/draw/Drawable.h"

namespace Engine {

// Shows what is below its object only within the object's rectangle. Disabled, it shows all.
class RectangleMask : public Drawable {
    COMPONENT(RectangleMask)
public:
    void Shape(DrawScope& scope) const override;
};

} // namespace Engine
