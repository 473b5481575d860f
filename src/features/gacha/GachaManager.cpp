#include "features/gacha/GachaManager.h"

#include "features/gacha/records/UserGachaLimitModel.h"
#include "framework/OpenPeriod.h"

#include <algorithm>

namespace CoreManager::Gacha {

void GachaManager::Initialize() {
    FinishWithoutMasterData();
}
void GachaManager::LoadUserData() {
    FinishWithoutUserData();
}

bool GachaManager::IsOpenLimitedGacha(int32_t gachaId) const {
    return std::ranges::any_of(Player().UserGachaLimits, [gachaId](const auto& limit) {
        return gachaId ? limit->GachaId == gachaId : Core::IsOpenNow(limit->StartDate, limit->EndDate);
    });
}

} // namespace CoreManager::Gacha
