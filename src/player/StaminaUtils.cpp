#include "player/StaminaUtils.h"

#include "engine/text/Format.h"
#include "framework/ServerTimer.h"

#include <algorithm>

namespace CoreManager::Quest {
namespace {

// Returns the seconds that count towards recovery: those already counted at `since`, plus those since then. A
// date in the future, from a server clock that was ahead, adds nothing.
int64_t RecoverySeconds(int32_t remainTime, const std::string& since) {
    const int64_t run = since.empty() ? 0 : Core::ServerTimer::Instance()->GetElapsedTime(since);
    return remainTime + std::max<int64_t>(run, 0);
}

} // namespace

int32_t StaminaUtils::GetStamina(int32_t stamina, int32_t maxStamina, int32_t remainTime,
                                 int32_t staminaPerRecoveryTime, const std::string& lastRecoveryDate) {
    if (staminaPerRecoveryTime <= 0) return stamina;
    const int64_t gained = RecoverySeconds(remainTime, lastRecoveryDate) / staminaPerRecoveryTime;
    return static_cast<int32_t>(std::min<int64_t>(std::max(stamina, maxStamina), stamina + gained));
}

int32_t StaminaUtils::GetRemainTime(int32_t stamina, int32_t maxStamina, int32_t remainTime,
                                    int32_t staminaPerRecoveryTime, const std::string& lastRecoveryDate) {
    if (staminaPerRecoveryTime <= 0) return 0;
    if (GetStamina(stamina, maxStamina, remainTime, staminaPerRecoveryTime, lastRecoveryDate) >= maxStamina)
        return 0;
    return staminaPerRecoveryTime -
           static_cast<int32_t>(RecoverySeconds(remainTime, lastRecoveryDate) % staminaPerRecoveryTime);
}

int32_t StaminaUtils::GetRemainTimeToAll(int32_t current, int32_t max, int32_t currentRemainTime,
                                         int32_t staminaPerRecoveryTime) {
    return max - current < 1 ? 0 : currentRemainTime + (max - current - 1) * staminaPerRecoveryTime;
}

float StaminaUtils::GetStaminaFillAmount(int32_t stamina, int32_t maxStamina) {
    if (maxStamina <= 0) return 1;
    return std::clamp(static_cast<float>(stamina) / static_cast<float>(maxStamina), 0.0f, 1.0f);
}

std::string StaminaUtils::GetStaminaRemainTimeByString(int32_t remainSec) {
    if (remainSec < 1) return {};
    return Engine::Format("{0:0}:{1:00}", remainSec / 60 % 60, remainSec % 60);
}

} // namespace CoreManager::Quest
