#pragma once

#include <cstdint>
#include <string>

namespace Core {

// Events that advertisers track for the players they have brought.
enum class ADJUST_TRACKING_LTV_ID : int32_t { PURCHASE = 11595, TUTORIAL_COMPLETE = 11596 };

// Reports events to an attribution service, which tracks where players come from. There is none on this
// platform, so the reports go to the log. Nothing is reported while a store reviews the game.
struct AdjustTrackingUtils {
    static void Initialize();
    static void TrackEvent(ADJUST_TRACKING_LTV_ID id);
    static void TrackPurchase(ADJUST_TRACKING_LTV_ID id, double price, const std::string& transactionID,
                              const std::string& isoCurrencyCode);
};

} // namespace Core
