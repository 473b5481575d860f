#pragma once

#include "player/StaminaUtils.h"

namespace CoreManager::Item {

// The points for battles against other players and in raids, which grow back like stamina. Without a date no
// time has passed.
struct BattleContentsStaminaUtil : Quest::StaminaUtils {
    // More than the maximum is told as it is, without a look at the date.
    static int32_t GetStaminaWithOverflow(int32_t stamina, int32_t maxStamina, int32_t remainTime,
                                          int32_t staminaPerRecoveryTime,
                                          const std::string& lastRecoveryDate) {
        return stamina >= maxStamina
                   ? stamina
                   : GetStamina(stamina, maxStamina, remainTime, staminaPerRecoveryTime, lastRecoveryDate);
    }
    // 1:02:05, of the last day alone; empty for none. A point takes longer to come back than stamina.
    static std::string GetStaminaRemainTimeByString(int32_t remainSec);
};

} // namespace CoreManager::Item
