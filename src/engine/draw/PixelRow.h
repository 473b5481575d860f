#pragma once

#include "engine/draw/Rasteriser.h"

#include <cstdint>

namespace Engine {

// What is done with a row of pixels on its way to the frame. Rows that are changed have room for one more.

void TintRow(uint32_t* row, int count, uint32_t tint);
void GreyRow(uint32_t* row, int count);
// Of the frame's row y, from column x on.
void CutRow(uint32_t* row, int count, int x, int y, const Wedge& wedge);

void BlendRow(uint32_t* to, const uint32_t* from, int count); // over what is there
void LightRow(uint32_t* to, const uint32_t* from, int count); // added to it

} // namespace Engine
