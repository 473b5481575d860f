#pragma once

#include <cstdint>

namespace Gui::Battle {

// The state of a battle. Units, decisions and the command bar are active only in InBattle.
enum class BattleState : int32_t {
    None = 0,
    InBattle = 1,
    InWave = 2, // between two fights
    Win = 3,
    Lose = 4,
    Discontinue = 5, // the player gives up
};

// The game speed. The values are also the time scale.
enum class BattleSpeedFactor : int32_t { Stop = 0, Default = 1, Fast = 2 };

} // namespace Gui::Battle
