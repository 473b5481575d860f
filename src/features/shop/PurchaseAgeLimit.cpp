#include "features/shop/PurchaseAgeLimit.h"

#include "engine/text/Format.h"
#include "framework/ServerTimer.h"
#include "texts/ShopMessages.h"

#include <limits>
#include <stdexcept>

namespace CoreManager::Shop {

namespace Texts = Gui::MessageConstants;

namespace {

struct AgeGroup {
    PurchaseAgeLimitType Type;
    int32_t LowestAge;
    const char* Ages;
    int32_t Yen;
};
// The oldest first: GetLimitTypeBy takes the first group whose lowest age the player has reached.
constexpr AgeGroup Groups[] = {
    {PurchaseAgeLimitType::UNLIMITED, 20, Texts::Shop_AgeOver20, std::numeric_limits<int32_t>::max()},
    {PurchaseAgeLimitType::MEDIUM, 16, Texts::Shop_AgeUnder20, 20'000},
    {PurchaseAgeLimitType::SMALL, 0, Texts::Shop_AgeUnder16, 5'000},
};

const AgeGroup& GroupOf(PurchaseAgeLimitType type) {
    for (const AgeGroup& group : Groups)
        if (group.Type == type) return group;
    throw std::invalid_argument("Invalid Set type. (PurchaseAgeLimitType selected)");
}

int32_t MonthsOf(Engine::DateTime date) {
    return date.Year() * 12 + date.Month();
}

} // namespace

PurchaseAgeLimitType PurchaseAgeLimit::GetLimitTypeBy(int32_t age) {
    for (const AgeGroup& group : Groups)
        if (age >= group.LowestAge) return group.Type;
    throw std::invalid_argument("the age is negative");
}

const char* PurchaseAgeLimit::GetLimitAgeRangeText(PurchaseAgeLimitType type) {
    return GroupOf(type).Ages;
}

int32_t PurchaseAgeLimit::GetAmount(PurchaseAgeLimitType type) {
    return type == PurchaseAgeLimitType::NONE ? 0 : GroupOf(type).Yen;
}

std::string PurchaseAgeLimit::GetAmountText(PurchaseAgeLimitType type) {
    if (type == PurchaseAgeLimitType::UNLIMITED) return Texts::ShopBuyNotLimitPriceText;
    return Engine::Format(Texts::ShopBuyLimitPriceText, GetAmount(type), Texts::ShopLimitPriceUnitName);
}

std::string PurchaseAgeLimit::FormatBirthMonth(const std::string& year, const std::string& month) {
    const auto padded = [](const std::string& digits, size_t length) {
        return std::string(length - std::min(length, digits.size()), '0') + digits;
    };
    return padded(year, 4) + padded(month, 2);
}

bool PurchaseAgeLimit::IsBirthMonth(const std::string& year, const std::string& month) {
    constexpr int32_t EarliestYear = 1900;
    const auto born = Engine::DateTime::TryParse(FormatBirthMonth(year, month), "yyyyMM");
    if (!born) return false;
    const bool hasLeadingZeros =
        std::to_string(born->Year()) != year || std::to_string(born->Month()) != month;
    if (hasLeadingZeros) return false;
    const Engine::DateTime now = Core::ServerTimer::Instance()->GetServerTimeNow();
    return born->Year() >= EarliestYear && MonthsOf(*born) < MonthsOf(now);
}

int32_t PurchaseAgeLimit::GetShopAge(const std::string& year, const std::string& month) {
    const auto born = Engine::DateTime::Parse(FormatBirthMonth(year, month), "yyyyMM");
    const Engine::DateTime now = Core::ServerTimer::Instance()->GetServerTimeNow();
    const int32_t monthsSinceBirth = MonthsOf(now) - MonthsOf(born);
    // The day of birth is unknown, so a birthday counts only once its month is over.
    return (monthsSinceBirth - 1) / 12;
}

} // namespace CoreManager::Shop
