#pragma once

#include <cstdint>
#include <string>

namespace CoreManager::Shop {

// The player's age group, which sets the monthly spending limit. NONE until the player has entered their
// month of birth.
enum class PurchaseAgeLimitType : int32_t {
    NONE = 0,
    SMALL = 1,
    MEDIUM = 2,
    UNLIMITED = 3,
};

// How much money players may spend in a month, depending on their age.
struct PurchaseAgeLimit {
    static PurchaseAgeLimitType GetLimitTypeBy(int32_t age);
    static const char* GetLimitAgeRangeText(PurchaseAgeLimitType type); // not for NONE
    static int32_t GetAmount(PurchaseAgeLimitType type);                // in yen; INT32_MAX if unlimited
    static std::string GetAmountText(PurchaseAgeLimitType type);        // "一ヶ月 5,000円まで"

    // Year and month of birth, as the player has typed them: "1995" and "4" make "199504".
    static std::string FormatBirthMonth(const std::string& year, const std::string& month);
    // Whether this is a month in the past. Leading zeros, as in "04", aren't accepted.
    static bool IsBirthMonth(const std::string& year, const std::string& month);
    // The age in years. A birthday counts only once its month is over.
    static int32_t GetShopAge(const std::string& year, const std::string& month);
};

} // namespace CoreManager::Shop
