#pragma once

#include "player/UserInfoModel.h"

namespace Gui {

struct RaidViewUtils {
    // The price in crystals for one raid point, or for all that are missing.
    static int32_t GetGemCountForRecoverCP(const CoreManager::User::UserInfoModel& userInfo, bool isAll) {
        const int32_t points = isAll ? userInfo.MaxRaidPoint() - userInfo.RaidPoint() : 1;
        return points * userInfo.RaidPointRecoveryGemCost();
    }
};

} // namespace Gui
