#pragma once

#include <cstdint>

namespace Gui::Battle {

enum class AutoType : int32_t {
    Manual = 0,
    AutoAttack = 1, // full gauges fire by themselves
    AttackOnly = 2, // the player's five use no skills at all
};

// Whether the player's five use their skills by themselves.
class AutoModeController {
public:
    AutoType Current = AutoType::Manual;
};

} // namespace Gui::Battle
