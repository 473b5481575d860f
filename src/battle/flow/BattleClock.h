#pragma once

#include <cstdint>

namespace Gui::Battle {

// The countdown of a fight, in whole seconds of game time.
class BattleClock {
public:
    void InitRestTime(int32_t seconds);
    bool BattleUpdateTime(); // call it once a frame; true when time is up

    int32_t BattleTotalTime() const { return m_seconds; } // remaining

private:
    int32_t m_seconds = 0;
    float m_part = 0;
};

} // namespace Gui::Battle
