#pragma once

#include "engine/draw/DrawScope.h"
#include "engine/draw/Drawable.h"

namespace Gui {

// Gives the picture or the text beside it colours that change over its area, in place of its own.
class GradientBase : public Engine::Drawable {
    COMPONENT(GradientBase)
public:
    void Shape(Engine::DrawScope& scope) const override;

protected:
    virtual void ApplyVertices(Engine::AreaColours&) const {}

private:
    // The area, and the point that the object hangs on even where that lies outside.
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

// One from below to above times one from side to side.
class Gradient : public GradientBase {
    COMPONENT(Gradient)
public:
    Engine::Colour top{1, 1, 1, 1}, bottom{0, 0, 0, 1}, left{1, 1, 1, 1}, right{1, 1, 1, 1};

    void SetAlphaAll(float alpha);

protected:
    void ApplyVertices(Engine::AreaColours& corners) const override;
};

} // namespace Gui
