#pragma once

#include "engine/Math.h"

#include <cstdint>
#include <cstring>

namespace Engine {

// Two pixels with their eight channels widened to 16 bits, so that one instruction multiplies them all.
using Pair = uint16_t __attribute__((vector_size(16)));

inline Pair LoadPair(const uint32_t* pixels) {
    using Bytes = uint8_t __attribute__((vector_size(8)));
    Bytes bytes;
    std::memcpy(&bytes, pixels, sizeof bytes);
    return __builtin_convertvector(bytes, Pair);
}

inline void StorePair(uint32_t* pixels, Pair pair) {
    using Bytes = uint8_t __attribute__((vector_size(8)));
    const Bytes bytes = __builtin_convertvector(pair, Bytes);
    std::memcpy(pixels, &bytes, sizeof bytes);
}

inline Pair Twice(uint32_t pixel) {
    const uint32_t pixels[2] = {pixel, pixel};
    return LoadPair(pixels);
}

inline Pair SwapPixels(Pair pair) {
    return __builtin_shufflevector(pair, pair, 4, 5, 6, 7, 0, 1, 2, 3);
}

// a × b / 255, rounded.
inline Pair Multiply(Pair a, Pair b) {
    const Pair product = a * b + 128;
    return (product + (product >> 8)) >> 8;
}

// Blends a and b: `partsOfB` parts of 256 are b.
inline Pair Mix(Pair a, Pair b, uint32_t partsOfB) {
    const auto ofB = static_cast<uint16_t>(partsOfB), ofA = static_cast<uint16_t>(256 - partsOfB);
    return (a * ofA + b * ofB) >> 8;
}

} // namespace Engine
