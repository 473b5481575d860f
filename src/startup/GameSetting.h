#pragma once

#include "network/settings/UserBuildSettingConst.h"

#include <cstdint>

namespace Gui {

// Time-outs, intervals and retries of the download and of the checks for maintenance and new versions. Times
// are in seconds; the maximum of an interval is exclusive.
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
    static constexpr int32_t MaxSilence = 30; // then the player sees an error, even if retries are left
    static const std::string& TwitterUrl() {
        return Core::Network::UserBuildSettingConst::Instance().InformationUrl();
    }
};

} // namespace Gui
