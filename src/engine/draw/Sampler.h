#pragma once

#include "engine/Math.h"

#include <cstdint>

namespace Engine {

struct Pixels;

// Makes rows of a picture that lies turned or aslant, and fades out at its edges. Places are in the picture's
// pixels.
class Sampler {
public:
    explicit Sampler(const Pixels& source) : m_source(source) {}

    // The first pixel shows the one place, each further one lies a step on.
    void FillRow(uint32_t* row, int count, Vector2 first, Vector2 step) const;

private:
    bool IsInner(int x, int y) const;
    uint32_t AtInner(int x, int y) const;
    uint32_t AtEdge(int x, int y) const;
    uint32_t PixelOrNone(int x, int y) const;

    const Pixels& m_source;
};

} // namespace Engine
