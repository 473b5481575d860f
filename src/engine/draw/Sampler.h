#pragma once

#include "engine/Math.h"

#include <cstdint>

namespace Engine {

struct Pixels;

// Makes pixel rows of a picture that is scaled, rotated or slanted, and fades out at its edges. Positions are
// in the picture's pixels.
class Sampler {
public:
    explicit Sampler(const Pixels& source) : m_source(source) {}

    // The row's first pixel shows the position `first`; each further pixel is one step on.
    void FillRow(uint32_t* row, int count, Vector2 first, Vector2 step) const;

private:
    bool IsInner(int x, int y) const;
    uint32_t AtInner(int x, int y) const;
    uint32_t AtEdge(int x, int y) const;
    uint32_t PixelOrNone(int x, int y) const;

    const Pixels& m_source;
};

} // namespace Engine
