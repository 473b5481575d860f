#pragma once

// The game does not use this file yet.

#include "engine/draw/DrawScope.h"
#include "engine/draw/Drawable.h"

namespace Gui {

// Replaces the colour of the picture or text on the same object with colours that change over its area.
class GradientBase : public Engine::Drawable {
    COMPONENT(GradientBase)
public:
    void ApplyTo(Engine::DrawScope& scope) const override;

protected:
    virtual void ApplyVertices(Engine::AreaColours&) const {}

private:
    // The drawn area, extended to include the object's pivot.
    Engine::Rectangle GetRect() const;

    mutable Engine::AreaColours m_colours; // of this frame
};

class VerticalGradient : public GradientBase {
    COMPONENT(VerticalGradient)
public:
    Engine::Colour top{1, 1, 1, 1}, bottom{0, 0, 0, 1};

protected:
    void ApplyVertices(Engine::AreaColours& corners) const override;
};

// A vertical gradient multiplied by a horizontal one.
class Gradient : public GradientBase {
    COMPONENT(Gradient)
public:
    Engine::Colour top{1, 1, 1, 1}, bottom{0, 0, 0, 1}, left{1, 1, 1, 1}, right{1, 1, 1, 1};

    void SetAlphaAll(float alpha);

protected:
    void ApplyVertices(Engine::AreaColours& corners) const override;
};

} // namespace Gui
