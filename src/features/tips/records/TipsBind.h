#pragma once

#include "features/tips/records/TipsParam.h"
#include "features/tips/records/TipsType.h"

#include <string_view>

namespace CoreManager::Tips {

struct TipsBind {
    // The hints to show while a scene loads; ALL for a scene without its own.
    static TipsType GetTipsIdFromSceneName(std::string_view sceneName, TipsParam tipsParam);
};

} // namespace CoreManager::Tips
