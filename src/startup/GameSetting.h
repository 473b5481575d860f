#pragma once

#include "network/settings/UserBuildSettingConst.h"

#include <cstdint>

namespace Gui {

// Patience and rhythm of the checks that the game makes from its start on. Times are in seconds; the upper
// bounds of intervals don't belong to them.
struct GameSetting {
    static constexpr int32_t AssetbundleDownloadTimeout = 180;
    static constexpr int32_t MaintenanceFileCheckTimeOutInterval = 10;
    static constexpr int32_t MaintenanceFileCheckTimeIntervalMin = 30;
    static constexpr int32_t MaintenanceFileCheckTimeIntervalMax = 60;
    static constexpr int32_t AppVersionFileCheckTimeOutInterval = 3;
    static constexpr int32_t VersionCheckTaskTimeIntervalMin = 60;
    static constexpr int32_t VersionCheckTaskTimeIntervalMax = 90;
    static constexpr int32_t MaintenanceFileCheckRetryCount = 100;
    static constexpr int32_t AppVersionFileCheckRetryCount = 100;
    static constexpr int32_t LongestSilence = 30; // then the player is told, whatever attempts are left
    static const std::string& TwitterUrl() {
        return Core::Network::UserBuildSettingConst::Instance().InformationUrl();
    }
};

} // namespace Gui
