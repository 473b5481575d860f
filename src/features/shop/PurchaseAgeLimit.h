#pragma once

#include <cstdint>
#include <string>

namespace CoreManager::Shop {

// How old the player is, as far as the shop needs to know; 0 until he has told it.
enum class PurchaseAgeLimitType : int32_t {
    NONE = 0,
    SMALL = 1,
    MEDIUM = 2,
    UNLIMITED = 3,
};

// How much money a player of some age may spend in a month.
struct PurchaseAgeLimit {
    static PurchaseAgeLimitType GetLimitTypeBy(int32_t age);
    static const char* GetLimitAgeRangeText(PurchaseAgeLimitType type); // not for NONE
    static int32_t GetAmount(PurchaseAgeLimitType type);                // yen; the largest number is no limit
    static std::string GetAmountText(PurchaseAgeLimitType type);        // "一ヶ月 5,000円まで"

    // Year and month of birth, as the player has typed them: "1995" and "4" make "199504".
    static std::string FormatBirthMonth(const std::string& year, const std::string& month);
    static bool IsBirthMonth(const std::string& year, const std::string& month); // in the past, and no "04"
    // A birthday counts from the end of its month.
    static int32_t GetShopAge(const std::string& year, const std::string& month);
};

} // namespace CoreManager::Shop
