#include "battle/flow/BattleClock.h"

#include "engine/time/Clock.h"

namespace Gui::Battle {

void BattleClock::InitRestTime(int32_t seconds) {
    m_seconds = seconds;
    m_part = 0;
}

bool BattleClock::BattleUpdateTime() {
    m_part += Engine::Clock::GameStep();
    if (m_part >= 1 && m_seconds > 0) {
        --m_seconds;
        m_part = 0; // the excess is dropped
    }
    return m_seconds <= 0;
}

} // namespace Gui::Battle
