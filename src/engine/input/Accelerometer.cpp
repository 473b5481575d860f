#include "engine/input/Accelerometer.h"

#include "engine/draw/Screen.h"
#include "engine/input/InputDispatcher.h"

namespace Engine {

Vector3 Accelerometer::Reading() {
    // There is no real sensor: the device tilts towards the pointer.
    const Vector2 size = Screen::Size();
    const Vector2 centre = size * 0.5f;
    const Vector2 pointer = InputDispatcher::Instance().LastPosition().value_or(centre);
    return {std::clamp(pointer.X / size.X * 2 - 1, -1.0f, 1.0f),
            std::clamp(pointer.Y / size.Y * 2 - 1, -1.0f, 1.0f), -1};
}

} // namespace Engine
