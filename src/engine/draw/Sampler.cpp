#include "engine/draw/Sampler.h"

#include "engine/draw/Picture.h"
#include "engine/draw/PixelMath.h"

#pragma GCC optimize("O3")

// Positions here are fixed-point numbers: 65536 is one pixel, and pixel centres are at whole numbers.

namespace Engine {
namespace {

int Fixed(float value) {
    return static_cast<int>(std::lround(value * 65536));
}

// Interpolates two pixels of a row and the two below them, by the fractions of x and y.
uint32_t Between(const uint32_t* upper, const uint32_t* lower, int x, int y) {
    const Pair column = Mix(LoadPair(upper), LoadPair(lower), static_cast<uint32_t>(y >> 8 & 255));
    uint32_t pixels[2];
    StorePair(pixels, Mix(column, SwapPixels(column), static_cast<uint32_t>(x >> 8 & 255)));
    return pixels[0];
}

} // namespace

void Sampler::FillRow(uint32_t* row, int count, Vector2 first, Vector2 step) const {
    int x = Fixed(first.X - 0.5f), y = Fixed(first.Y - 0.5f);
    const int stepX = Fixed(step.X), stepY = Fixed(step.Y);
    int index = 0;
    const auto fillEdge = [&] {
        row[index++] = AtEdge(x, y);
        x += stepX;
        y += stepY;
    };
    while (index < count && !IsInner(x, y)) fillEdge();
    // On a straight line, everything between two inner positions is inside as well.
    int inner = count - index;
    while (inner > 0 && !IsInner(x + stepX * (inner - 1), y + stepY * (inner - 1))) --inner;
    for (const int end = index + inner; index < end; ++index) {
        row[index] = AtInner(x, y);
        x += stepX;
        y += stepY;
    }
    while (index < count) fillEdge();
}

bool Sampler::IsInner(int x, int y) const {
    return x >= 0 && x >> 16 < m_source.Width - 1 && y >= 0 && y >> 16 < m_source.Height - 1;
}

uint32_t Sampler::AtInner(int x, int y) const {
    const uint32_t* upper =
        m_source.Data.data() + static_cast<ptrdiff_t>(y >> 16) * m_source.Width + (x >> 16);
    return Between(upper, upper + m_source.Width, x, y);
}

uint32_t Sampler::AtEdge(int x, int y) const {
    const int column = x >> 16, row = y >> 16;
    const uint32_t upper[2] = {PixelOrNone(column, row), PixelOrNone(column + 1, row)};
    const uint32_t lower[2] = {PixelOrNone(column, row + 1), PixelOrNone(column + 1, row + 1)};
    return Between(upper, lower, x, y);
}

uint32_t Sampler::PixelOrNone(int x, int y) const {
    if (x < 0 || y < 0 || x >= m_source.Width || y >= m_source.Height) return 0;
    return m_source.Data[static_cast<size_t>(y) * m_source.Width + x];
}

} // namespace Engine
