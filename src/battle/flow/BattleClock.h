#pragma once

#include <cstdint>

namespace Gui::Battle {

// Counts a fight down, in whole seconds of game time.
class BattleClock {
public:
    void InitRestTime(int32_t seconds);
    bool BattleUpdateTime(); // a frame more; true when no time is left

    int32_t BattleTotalTime() const { return m_seconds; } // what remains

private:
    int32_t m_seconds = 0;
    float m_part = 0;
};

} // namespace Gui::Battle
