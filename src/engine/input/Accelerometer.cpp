#include "engine/input/Accelerometer.h"

#include "engine/draw/Screen.h"
#include "engine/input/InputDispatcher.h"

namespace Engine {

Vector3 Accelerometer::Reading() {
    const Vector2 size = Screen::Size();
    const Vector2 hand = InputDispatcher::Instance().LastPosition().value_or(size * 0.5f);
    return {std::clamp(hand.X / size.X * 2 - 1, -1.0f, 1.0f),
            std::clamp(hand.Y / size.Y * 2 - 1, -1.0f, 1.0f), -1};
}

} // namespace Engine
