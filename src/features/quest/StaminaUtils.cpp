#include "features/quest/StaminaUtils.h"

#include "framework/ServerTimer.h"

#include <algorithm>

namespace CoreManager::Quest {
namespace {

// The seconds that the next one has waited by now, those of all that have come since included.
int64_t Waited(int32_t remainTime, const std::string& since) {
    return remainTime + (since.empty() ? 0 : int64_t{Core::ServerTimer::Instance()->GetElapsedTime(since)});
}

} // namespace

int32_t StaminaUtils::GetStamina(int32_t stamina, int32_t maxStamina, int32_t remainTime,
                                 int32_t staminaPerRecoveryTime, const std::string& lastRecoveryDate) {
    if (staminaPerRecoveryTime <= 0) return stamina;
    const int64_t gained = Waited(remainTime, lastRecoveryDate) / staminaPerRecoveryTime;
    return static_cast<int32_t>(std::min<int64_t>(std::max(stamina, maxStamina), stamina + gained));
}

int32_t StaminaUtils::GetRemainTime(int32_t stamina, int32_t maxStamina, int32_t remainTime,
                                    int32_t staminaPerRecoveryTime, const std::string& lastRecoveryDate) {
    if (staminaPerRecoveryTime <= 0) return 0;
    if (GetStamina(stamina, maxStamina, remainTime, staminaPerRecoveryTime, lastRecoveryDate) >= maxStamina)
        return 0;
    return staminaPerRecoveryTime -
           static_cast<int32_t>(Waited(remainTime, lastRecoveryDate) % staminaPerRecoveryTime);
}

} // namespace CoreManager::Quest
