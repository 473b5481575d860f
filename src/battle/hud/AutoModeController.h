#pragma once

#include <cstdint>

namespace Gui::Battle {

enum class AutoType : int32_t {
    Manual = 0,
    AutoAttack = 1, // skills are used as soon as their gauges are full
    AttackOnly = 2, // never set; works like Manual
};

// Whether the player's characters use their skills automatically.
class AutoModeController {
public:
    AutoType Current = AutoType::Manual;
};

} // namespace Gui::Battle
