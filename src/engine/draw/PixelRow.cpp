#include "engine/draw/PixelRow.h"

#include "engine/draw/PixelMath.h"

// Tests draw pictures, too, but are otherwise built without optimisation.
#pragma GCC optimize("O3")

namespace Engine {
namespace {

Pair Over(Pair above, Pair below) {
    const Pair opacity = __builtin_shufflevector(above, above, 3, 3, 3, 3, 7, 7, 7, 7);
    return above + Multiply(below, 255 - opacity);
}

} // namespace

void TintRow(uint32_t* row, int count, uint32_t tint) {
    const Pair both = Twice(tint);
    for (int index = 0; index < count; index += 2)
        StorePair(row + index, Multiply(LoadPair(row + index), both));
}

void GreyRow(uint32_t* row, int count) {
    for (int index = 0; index < count; ++index) {
        const uint32_t pixel = row[index];
        // Red, green and blue, each by how bright it looks.
        const uint32_t grey = ((pixel >> 16 & 255) * 77 + (pixel >> 8 & 255) * 150 + (pixel & 255) * 29) >> 8;
        row[index] = (pixel & 0xff000000) | grey * 0x010101u;
    }
}

void CutRow(uint32_t* row, int count, int x, int y, const Wedge& wedge) {
    const auto distanceBehind = [](Vector2 direction, Vector2 point) {
        return direction.X * point.Y - direction.Y * point.X + 0.5f; // pixels on the edge are half covered
    };
    for (int index = 0; index < count; ++index) {
        const Vector2 point =
            Vector2{static_cast<float>(x + index) + 0.5f, static_cast<float>(y) + 0.5f} - wedge.Centre;
        const float afterFirst = distanceBehind(wedge.First, point),
                    beforeSecond = 1 - distanceBehind(wedge.Second, point);
        // In a sector of more than half a turn, one of the two is enough.
        const float share =
            wedge.IsWide ? std::max(afterFirst, beforeSecond) : std::min(afterFirst, beforeSecond);
        const auto part = static_cast<uint32_t>(std::clamp(share, 0.0f, 1.0f) * 255);
        if (part == 255) continue;
        uint32_t pixel[2] = {row[index], 0};
        StorePair(pixel, Multiply(LoadPair(pixel), Twice(part * 0x01010101u)));
        row[index] = pixel[0];
    }
}

void BlendRow(uint32_t* to, const uint32_t* from, int count) {
    constexpr uint64_t Opaque = 0xff000000ff000000; // the alpha of two pixels
    int index = 0;
    for (; index + 1 < count; index += 2) {
        uint64_t both;
        std::memcpy(&both, from + index, sizeof both);
        if ((both & Opaque) == Opaque)
            std::memcpy(to + index, &both, sizeof both);
        else if (both != 0)
            StorePair(to + index, Over(LoadPair(from + index), LoadPair(to + index)));
    }
    if (index == count) return;

    // An odd last pixel.
    uint32_t last[2] = {to[index], 0};
    const uint32_t above[2] = {from[index], 0};
    StorePair(last, Over(LoadPair(above), LoadPair(last)));
    to[index] = last[0];
}

void LightRow(uint32_t* to, const uint32_t* from, int count) {
    for (int index = 0; index < count; ++index) {
        if (from[index] == 0) continue;
        const uint32_t pixels[2] = {from[index], to[index]};
        // Adds the two pixels, with each channel at most 255.
        const Pair both = LoadPair(pixels), sum = both + SwapPixels(both);
        uint32_t mixed[2];
        StorePair(mixed, sum > 255 ? Pair{} + 255 : sum);
        to[index] = mixed[0];
    }
}

} // namespace Engine
