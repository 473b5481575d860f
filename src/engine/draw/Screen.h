#pragma once

#include "engine/Math.h"

namespace Engine {

// The size of what the player looks at. It is always 750 units high, whatever the window; points on it, such
// as a finger's, are in the same units from the lower left corner.
class Screen {
public:
    static constexpr float Height = 750;
    static float Width();
    static Vector2 Size() { return {Width(), Height}; }

    // The pixels that the picture is made of.
    static int PixelWidth();
    static int PixelHeight();
    static float PixelsPerUnit() { return static_cast<float>(PixelHeight()) / Height; }

    // A window's new size, or that of the picture when there is no window. All canvases follow at once.
    static void Resize(int pixelWidth, int pixelHeight);
};

} // namespace Engine
