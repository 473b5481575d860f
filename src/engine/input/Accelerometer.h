#pragma once

#include "engine/Math.h"

namespace Engine {

// How the device is held: gravity as it feels it, (0, 0, -1) when it lies on its back. Here there is no such
// sensor; it tilts towards the mouse or the last finger, and lies flat while that is in the middle.
struct Accelerometer {
    static Vector3 Reading();
};

} // namespace Engine
