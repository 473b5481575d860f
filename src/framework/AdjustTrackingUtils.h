#pragma once

namespace Core {

// Tells an attribution service where players come from. None runs on this machine, so nothing is sent.
struct AdjustTrackingUtils {
    static void Initialize();
};

} // namespace Core
