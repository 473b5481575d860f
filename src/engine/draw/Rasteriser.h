#pragma once

#include "engine/draw/Material.h"

namespace Engine {

struct Pixels;

// One picture, or a plain area without one, to be laid over the frame. Both measure y from the top down here.
struct Stroke {
    const Pixels* Source = nullptr;
    Rectangle Part;    // of the source, in its pixels; it may reach half a pixel beyond the edge
    Transform ToFrame; // from the source's pixels to those of the frame
    Rectangle Clip;    // in the frame
    Colour Tint;
    Material Look = Material::Plain;
    bool IsSmooth = false; // fades out at the picture's edges; else the part's outermost pixels go on
};

void Rasterise(Pixels& frame, const Stroke& stroke);

// Nothing that lies below can be seen.
bool CoversAll(const Pixels& frame, const Stroke& stroke);

} // namespace Engine
