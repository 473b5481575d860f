#include "player/BattleContentsStaminaUtil.h"

#include "engine/text/Format.h"

namespace CoreManager::Item {

std::string BattleContentsStaminaUtil::GetStaminaRemainTimeByString(int32_t remainSec) {
    if (remainSec < 1) return {};
    return Engine::Format("{0:0}:{1:00}:{2:00}", remainSec / 3600 % 24, remainSec / 60 % 60, remainSec % 60);
}

} // namespace CoreManager::Item
