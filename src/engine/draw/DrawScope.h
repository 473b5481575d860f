#pragma once

#include "engine/Math.h"

#include <string>

namespace Engine {

class Camera;

// Where something stands in the order of drawing. The layers are, from the back: Default, TownMapUnit, Skill,
// UI, MotionPlay. Within one the order decides, then the place in the tree. Without a layer, and with order
// 0, a thing is drawn where it stands in the tree.
struct Sorting {
    std::string Layer;
    int32_t Order = 0;
};

// Colours that take the place of a widget's own: each corner of the area has one, and they blend in between.
struct AreaColours {
    Rectangle Area; // in the object's coordinates
    Colour LeftBottom, RightBottom, LeftTop, RightTop;
};

// What an object passes on to all below it.
struct DrawScope {
    Transform Place; // from the object's coordinates to the world's
    float Opacity = 1;
    Rectangle Window{-1e9f, -1e9f, 2e9f, 2e9f}; // what masks let through, in the world
    const Camera* OnlyCamera = nullptr;         // of the canvas
    bool IsOnScreen = false;                    // on a canvas that fills the screen
    bool IsHidden = false;
    bool CatchesTouches = true;
    int32_t Layer = 0;
    int32_t Order = 0;
    const AreaColours* Colours = nullptr; // of this object alone

    void Sort(const Sorting& sorting);
    void Clip(const Rectangle& area); // in the object's coordinates
};

// The rectangle around an area that has been turned, scaled and moved.
Rectangle BoundsOf(const Rectangle& area, const Transform& transform);
Rectangle Intersect(const Rectangle& a, const Rectangle& b);

} // namespace Engine
