#pragma once

#include "engine/Math.h"

namespace Engine {

// The direction of gravity relative to the device: (0, 0, -1) when it lies on its back. There is no real
// sensor: the device tilts towards the mouse or the last touch, and is flat while that is in the centre.
struct Accelerometer {
    static Vector3 Reading();
};

} // namespace Engine
