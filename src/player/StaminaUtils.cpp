#include "player/StaminaUtils.h"

#include "engine/text/Format.h"
#include "framework/ServerTimer.h"

#include <algorithm>

namespace CoreManager::Quest {
namespace {

// Returns the seconds that count towards recovery: those already counted at `since`, plus those since then. A
// date in the future, from a server clock that was ahead, adds nothing.
int64_t RecoverySeconds(int32_t passedSeconds, const std::string& since) {
    const int64_t elapsed = since.empty() ? 0 : Core::ServerTimer::Instance()->GetElapsedTime(since);
    return passedSeconds + std::max<int64_t>(elapsed, 0);
}

} // namespace

int32_t StaminaUtils::GetStamina(int32_t stamina, int32_t maxStamina, int32_t passedSeconds,
                                 int32_t secondsPerPoint, const std::string& lastRecoveryDate) {
    if (secondsPerPoint <= 0) return stamina;
    const int64_t gained = RecoverySeconds(passedSeconds, lastRecoveryDate) / secondsPerPoint;
    const int64_t limit = std::max(stamina, maxStamina); // points above the maximum are kept
    return static_cast<int32_t>(std::min(limit, stamina + gained));
}

int32_t StaminaUtils::GetRemainTime(int32_t stamina, int32_t maxStamina, int32_t passedSeconds,
                                    int32_t secondsPerPoint, const std::string& lastRecoveryDate) {
    if (secondsPerPoint <= 0) return 0;
    if (GetStamina(stamina, maxStamina, passedSeconds, secondsPerPoint, lastRecoveryDate) >= maxStamina)
        return 0;
    return secondsPerPoint -
           static_cast<int32_t>(RecoverySeconds(passedSeconds, lastRecoveryDate) % secondsPerPoint);
}

int32_t StaminaUtils::GetRemainTimeToAll(int32_t current, int32_t max, int32_t currentRemainTime,
                                         int32_t secondsPerPoint) {
    const int32_t missing = max - current;
    if (missing < 1) return 0;
    return currentRemainTime + (missing - 1) * secondsPerPoint; // the next point has already begun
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
