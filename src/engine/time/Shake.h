#pragma once

#include "engine/time/Tween.h"

namespace Engine {

// Pushes an object about, less and less, and leaves it where it was. Each push goes to the other side, give
// or take a quarter turn.
Tween Shake(SceneObject& object, float seconds, float strength, int pushes, Ease ease);

} // namespace Engine
