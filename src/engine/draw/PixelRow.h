#pragma once

#include "engine/draw/Rasteriser.h"

#include <cstdint>

namespace Engine {

// Steps in drawing a row of pixels. `row` needs room for one extra pixel.

void TintRow(uint32_t* row, int count, uint32_t tint);
void GreyRow(uint32_t* row, int count);
// Removes what is outside the wedge. The row's first pixel is at (x, y) in the frame.
void CutRow(uint32_t* row, int count, int x, int y, const Wedge& wedge);

void BlendRow(uint32_t* to, const uint32_t* from, int count); // alpha blending
void LightRow(uint32_t* to, const uint32_t* from, int count); // additive blending

} // namespace Engine
