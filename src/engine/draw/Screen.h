#pragma once

#include "engine/Math.h"

namespace Engine {

// The screen's size. It is always 750 units high, whatever the window. Points on it, such as touches, are in
// the same units from the lower left corner.
class Screen {
public:
    static constexpr float Height = 750;
    static float Width();
    static Vector2 Size() { return {Width(), Height}; }

    // The size of a frame in pixels.
    static int PixelWidth();
    static int PixelHeight();
    static float PixelsPerUnit() { return static_cast<float>(PixelHeight()) / Height; }

    // Sets the size of a frame and fits all canvases to it at once.
    static void Resize(int pixelWidth, int pixelHeight);
};

} // namespace Engine
