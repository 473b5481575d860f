#pragma once

#include "engine/Random.h"

namespace Gui::Battle {

// Random numbers for battles.
struct Randomizer {
    // Includes min, but not max.
    static int32_t GetRandomIntValue(int32_t min, int32_t max) { return Engine::Random::Integer(min, max); }
    // Includes both min and max.
    static float GetRandomFloatValue(float min, float max) { return Engine::Random::Float(min, max); }
    // Whether a chance comes true. Fractions of a percent don't count. Has no caller yet.
    static bool CalcProbability(float percent) {
        return static_cast<float>(GetRandomIntValue(1, 101)) <= percent;
    }
};

} // namespace Gui::Battle
