#pragma once

#include <cstdint>
#include <string>

namespace Core {

// What advertisers want to know of a player who came by them.
enum class ADJUST_TRACKING_LTV_ID : int32_t { PURCHASE = 11595, TUTORIAL_COMPLETE = 11596 };

// Tells an attribution service where players come from. None runs on this machine: the log takes what it
// would be told. While a store reviews the game, it is told nothing.
struct AdjustTrackingUtils {
    static void Initialize();
    static void TrackEvent(ADJUST_TRACKING_LTV_ID id);
    static void TrackPurchase(ADJUST_TRACKING_LTV_ID id, double price, const std::string& transactionID,
                              const std::string& isoCurrencyCode);
};

} // namespace Core
