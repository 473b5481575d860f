#pragma once

#include "engine/draw/Material.h"

namespace Engine {

struct Pixels;

// Lays a part of a picture, or a plain rectangle without one, over the frame. The part is measured from the
// picture's lower left corner; the transform takes its pixels to those of the frame, whose y grows downwards.
void Rasterise(Pixels& frame, const Pixels* source, const Rectangle& part, const Transform& toFrame,
               const Rectangle& clip, Colour tint, Material material);

} // namespace Engine
