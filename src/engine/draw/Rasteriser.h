#pragma once

#include "engine/draw/DrawScope.h"
#include "engine/draw/Material.h"

#include <optional>

namespace Engine {

struct Pixels;

// Lets through what lies between two directions, as seen from a point of the frame. From the first to the
// second one turns with the clock.
struct Wedge {
    Vector2 Centre;
    Vector2 First, Second; // of length 1
    bool IsWide = false;   // more than half a turn
};

// Colours that change from pixel to pixel.
struct Shading {
    AreaColours Colours;
    Transform ToObject; // from the frame

    Colour At(int x, int y) const;
};

// One picture, or a plain area without one, to be laid over the frame. Both measure y from the top down here.
struct Stroke {
    const Pixels* Source = nullptr;
    Rectangle Part;    // of the source, in its pixels; it may reach half a pixel beyond the edge
    Transform ToFrame; // from the source's pixels to those of the frame
    Rectangle Clip;    // in the frame
    Colour Tint;
    Material Look = Material::Plain;
    std::optional<Wedge> Only;
    const Shading* Shades = nullptr; // multiply the tint
    float Softens = 0;               // draws nothing, but takes that much sharpness from all that lies below
    bool IsSmooth = false; // fades out at the picture's edges; else the part's outermost pixels go on
};

// Only within an area of the frame: others may draw beside it at the same time.
void Rasterise(Pixels& frame, const Stroke& stroke, const Rectangle& area);

// Nothing that lies below can be seen.
bool CoversAll(const Pixels& frame, const Stroke& stroke);

} // namespace Engine
