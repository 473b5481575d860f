#pragma once

#include "engine/stage/Component.h"

namespace Engine {

class Painter;
struct DrawScope;
struct Sorting;

// The base of everything that draws or affects drawing: canvases, images, sprites, figures, particles.
class Drawable : public Component {
    COMPONENT(Drawable)
public:
    static constexpr uint8_t Traits = ComponentType::IsDrawn;

    // Changes the drawing state of its own object and all below, even while it is disabled.
    virtual void ApplyTo(DrawScope&) const {}

    // Called for each camera that sees the object.
    virtual void DrawOn(Painter&) {}

    // Its own place in the drawing order, for objects placed freely in the world. On a canvas that fills the
    // screen, the tree decides instead.
    virtual const Sorting* OwnSorting() const { return nullptr; }
};

} // namespace Engine
