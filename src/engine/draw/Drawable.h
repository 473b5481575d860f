#pragma once

#include "engine/stage/Component.h"

namespace Engine {

class Painter;
struct DrawScope;
struct Sorting;

// Whatever takes part in the picture: canvases, images, sprites, figures, particles.
class Drawable : public Component {
    COMPONENT(Drawable)
public:
    static constexpr uint8_t Traits = ComponentType::IsDrawn;

    // What this changes for its own object and all below, also while it is disabled.
    virtual void Shape(DrawScope&) const {}

    // Called for each camera that sees the object.
    virtual void DrawOn(Painter&) {}

    // A place of its own in the order of drawing, for what stands free in the world. On a canvas that fills
    // the screen the tree decides.
    virtual const Sorting* OwnSorting() const { return nullptr; }
};

} // namespace Engine
