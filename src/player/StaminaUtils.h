#pragma once

#include <cstdint>
#include <string>

namespace CoreManager::Quest {

// Stamina that recovers over time. At `lastRecoveryDate` the player had `stamina` points, and `passedSeconds`
// seconds had already passed towards the next one. If `secondsPerPoint` is 0, nothing recovers. Points
// above the maximum are kept.
struct StaminaUtils {
    static int32_t GetStamina(int32_t stamina, int32_t maxStamina, int32_t passedSeconds,
                              int32_t secondsPerPoint, const std::string& lastRecoveryDate);
    // Seconds until the next point; 0 when full or when nothing recovers.
    static int32_t GetRemainTime(int32_t stamina, int32_t maxStamina, int32_t passedSeconds,
                                 int32_t secondsPerPoint, const std::string& lastRecoveryDate);
    // Seconds until full, given the current points and the seconds until the next one.
    static int32_t GetRemainTimeToAll(int32_t current, int32_t max, int32_t currentRemainTime,
                                      int32_t secondsPerPoint);

    static float GetStaminaFillAmount(int32_t stamina, int32_t maxStamina); // 0 to 1
    static std::string GetStaminaRemainTimeByString(int32_t remainSec);     // "2:05", no hours; empty for 0
};

} // namespace CoreManager::Quest
