#pragma once

#include "engine/Random.h"

namespace Gui::Battle {

// The dice of a battle.
struct Randomizer {
    // From min up to, not including, max.
    static int32_t GetRandomIntValue(int32_t min, int32_t max) { return Engine::Random::Integer(min, max); }
    // Both ends can come.
    static float GetRandomFloatValue(float min, float max) { return Engine::Random::Float(min, max); }
};

} // namespace Gui::Battle
