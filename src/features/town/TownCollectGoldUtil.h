#pragma once

#include <cstdint>
#include <string>

namespace CoreManager::Town {

// How long the town has been gathering silver. Dates are those of the last collection; with an empty or a
// malformed one nothing is gathered yet.
struct TownCollectGoldUtil {
    static constexpr int32_t COLLECT_GOLD_RECEIVABLE_TIME = 3600;
    static constexpr int32_t COLLECT_GOLD_GAUGE_INCREASE_TIME = 450; // for a segment of the gauge

    static int32_t GetRestSeconds(const std::string& date); // since then
    static int32_t GetRestHours(const std::string& date);
    static int32_t GetCollectableGoldByFacility(int32_t amount, const std::string& date);

    // Until the first hour is full; below 0 when it is over.
    static int32_t GetRemainReceivableTime(const std::string& date);
    static int32_t GetRemainTimeToAll(int32_t amount, int32_t stock,
                                      const std::string& date); // until it is full
    static std::string GetRemainReceivableTimeFormat(const std::string& date, int32_t collectable,
                                                     int32_t stock);
    static std::string GetRemainReceivableTimeShortFormat(const std::string& date, int32_t collectable,
                                                          int32_t stock);
};

} // namespace CoreManager::Town
