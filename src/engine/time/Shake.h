#pragma once

#include "engine/time/Tween.h"

namespace Engine {

// Shakes an object with decreasing strength and returns it to where it was. Each push goes in the opposite
// direction to the last one, plus or minus up to 90 degrees.
Tween Shake(SceneObject& object, float seconds, float strength, int pushes, Ease ease);

} // namespace Engine
