#pragma once

// The game does not use this file yet.

#include "engine/draw/Image.h"

namespace Gui {

// A nine-slice picture that leans to a side, such as a slanted frame.
class UISlicedSkewedImage : public Engine::Image {
    COMPONENT(UISlicedSkewedImage)
public:
    Engine::Vector2 Skew;         // how far x moves with each unit of y, and y with each of x
    Engine::Vector2 SliceOffsetV; // raises the lower (x) and the upper (y) line between the slices

    void DrawOn(Engine::Painter& painter) override;
};

} // namespace Gui
