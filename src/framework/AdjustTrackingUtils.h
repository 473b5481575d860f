#pragma once

#include <cstdint>

namespace Core {

// What advertisers want to know of a player who came by them.
enum class ADJUST_TRACKING_LTV_ID : int32_t { PURCHASE = 11595, TUTORIAL_COMPLETE = 11596 };

// Tells an attribution service where players come from. None runs on this machine: the log takes what it
// would be told.
struct AdjustTrackingUtils {
    static void Initialize();
    static void TrackEvent(ADJUST_TRACKING_LTV_ID id);
};

} // namespace Core
