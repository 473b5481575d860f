#pragma once

#include "player/StaminaUtils.h"

namespace CoreManager::Item {

// The points for battles against other players and for raids, which recover like stamina. If there is no
// date, no time has passed.
struct BattleContentsStaminaUtil : Quest::StaminaUtils {
    // Returns values at or above the maximum unchanged, without reading the date.
    static int32_t GetStaminaWithOverflow(int32_t stamina, int32_t maxStamina, int32_t passedSeconds,
                                          int32_t secondsPerPoint, const std::string& lastRecoveryDate) {
        return stamina >= maxStamina
                   ? stamina
                   : GetStamina(stamina, maxStamina, passedSeconds, secondsPerPoint, lastRecoveryDate);
    }
    // Returns a time like 1:02:05, without full days; empty if none is left. Includes hours, because a point
    // takes longer to recover than stamina.
    static std::string GetStaminaRemainTimeByString(int32_t remainSec);
};

} // namespace CoreManager::Item
