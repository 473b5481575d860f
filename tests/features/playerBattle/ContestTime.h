#pragma once

#include "engine/time/Clock.h"
#include "features/playerBattle/records/PlayerBattleRuleType.h"

namespace Play {

// Moves the game's clock to noon on the second day of the next contest of that kind. Contests change every
// Monday. Returns the new time in seconds, for servers that don't follow the game's clock.
inline int64_t GoToContest(CoreManager::PlayerBattle::PlayerBattleRuleType rule) {
    constexpr int64_t hour = 3600, day = 24 * hour, week = 7 * day, firstMonday = 4 * day - 9 * hour;
    int64_t contest = (Engine::Clock::DeviceMilliseconds() / 1000 - firstMonday) / week + 1;
    while (contest % 3 != static_cast<int64_t>(rule) - 1) ++contest;
    const int64_t time = firstMonday + contest * week + day + 12 * hour;
    Engine::Clock::SetDeviceMilliseconds(time * 1000);
    return time;
}

} // namespace Play
