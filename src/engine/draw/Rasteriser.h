#pragma once

#include "engine/draw/DrawScope.h"
#include "engine/draw/Material.h"

#include <optional>

namespace Engine {

struct Pixels;

// A sector of the frame, clockwise from the first direction to the second. Only what is inside is drawn.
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

// A picture, or a plain area if there is no source, to be drawn over the frame. In both the source and the
// frame, y runs from the top down.
struct DrawCommand {
    const Pixels* Source = nullptr;
    Rectangle Part;    // of the source, in its pixels; it may reach half a pixel beyond the edge
    Transform ToFrame; // from the source's pixels to those of the frame
    Rectangle Clip;    // in the frame
    Colour Tint;
    Material Look = Material::Plain;
    std::optional<Wedge> ClipWedge;
    const Shading* Shades = nullptr; // multiply the tint
    float BlurStrength = 0;          // if set: draws nothing, but blurs everything below by this strength
    // Fades out at the picture's edges, as rotated pictures always do. Otherwise the part's edge pixels are
    // extended.
    bool IsSmooth = false;
};

// Draws only within `area`, so that several threads can draw different areas at the same time.
void Rasterise(Pixels& frame, const DrawCommand& command, const Rectangle& area);

// Whether the command hides everything below it.
bool CoversAll(const Pixels& frame, const DrawCommand& command);

} // namespace Engine
