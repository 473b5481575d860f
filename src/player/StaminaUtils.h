#pragma once

#include <cstdint>
#include <string>

namespace CoreManager::Quest {

// What has grown back by now: how much there was at a date, and the seconds that the next one had waited
// then. More than the maximum stays as it is, and no period means that nothing grows.
struct StaminaUtils {
    static int32_t GetStamina(int32_t stamina, int32_t maxStamina, int32_t remainTime,
                              int32_t staminaPerRecoveryTime, const std::string& lastRecoveryDate);
    // Seconds until the next one; 0 when it is full.
    static int32_t GetRemainTime(int32_t stamina, int32_t maxStamina, int32_t remainTime,
                                 int32_t staminaPerRecoveryTime, const std::string& lastRecoveryDate);
    // Seconds until all are back, from how it stands now.
    static int32_t GetRemainTimeToAll(int32_t current, int32_t max, int32_t currentRemainTime,
                                      int32_t staminaPerRecoveryTime);

    static float GetStaminaFillAmount(int32_t stamina, int32_t maxStamina); // of a gauge
    static std::string GetStaminaRemainTimeByString(int32_t remainSec);     // 2:05; empty for none
};

} // namespace CoreManager::Quest
