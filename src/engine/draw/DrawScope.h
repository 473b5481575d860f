#pragma once

#include "engine/Math.h"

#include <string>

namespace Engine {

class Camera;

// A place in the drawing order. The layers are, from back to front: Default, TownMapUnit, Skill, UI,
// MotionPlay. Within a layer the order decides, then the place in the tree. Without a layer and with order 0,
// an object keeps its parent's layer and order.
struct Sorting {
    std::string Layer;
    int32_t Order = 0;
};

// Colours that replace a widget's own: one for each corner of the area, blended in between.
struct AreaColours {
    Rectangle Area; // in the object's coordinates
    Colour LeftBottom, RightBottom, LeftTop, RightTop;
};

// The drawing state that an object passes on to everything below it.
struct DrawScope {
    Transform Place; // from the object's coordinates to the world's
    float Opacity = 1;
    Rectangle Window{-1e9f, -1e9f, 2e9f, 2e9f}; // the area that masks leave visible, in the world
    const Camera* OnlyCamera = nullptr;         // the canvas's camera; only this one draws it
    bool IsOnScreen = false;                    // on a canvas that fills the screen
    bool IsHidden = false;
    bool CatchesTouches = true;
    int32_t Layer = 0;
    int32_t Order = 0;
    const AreaColours* Colours = nullptr; // for this object only

    void Sort(const Sorting& sorting);
    void Clip(const Rectangle& area); // in the object's coordinates
};

// The bounding rectangle of a transformed area.
Rectangle BoundsOf(const Rectangle& area, const Transform& transform);
Rectangle Intersect(const Rectangle& a, const Rectangle& b);

} // namespace Engine
