#pragma once

#include <cstdint>
#include <string>

namespace CoreManager::Town {

// Calculates the silver (gold in the code) that the town has produced. Every `date` is that of the last
// collection; if it is empty or malformed, nothing has been produced yet.
struct TownCollectGoldUtil {
    static constexpr int32_t COLLECT_GOLD_RECEIVABLE_TIME = 3600;
    static constexpr int32_t COLLECT_GOLD_GAUGE_INCREASE_TIME = 450; // per segment of the gauge

    static int32_t GetRestSeconds(const std::string& date); // since the date
    static int32_t GetRestHours(const std::string& date);
    static int32_t GetCollectableGoldByFacility(int32_t amount, const std::string& date);
    // Have no caller yet, because levels don't add silver by the hour, only to each collection.
    static int32_t GetCollectableGoldByUserLevel(int32_t amount, const std::string& date) {
        return GetCollectableGoldByFacility(amount, date);
    }
    static int32_t GetCollectableGoldByPopulationLevel(int32_t amount, const std::string& date) {
        return GetCollectableGoldByFacility(amount, date);
    }

    // Seconds until the first hour is complete; negative after that.
    static int32_t GetRemainReceivableTime(const std::string& date);
    // Seconds until the stock is full.
    static int32_t GetRemainTimeToAll(int32_t amount, int32_t stock, const std::string& date);
    static std::string GetRemainReceivableTimeFormat(const std::string& date, int32_t collectable,
                                                     int32_t stock);
    static std::string GetRemainReceivableTimeShortFormat(const std::string& date, int32_t collectable,
                                                          int32_t stock);
};

} // namespace CoreManager::Town
