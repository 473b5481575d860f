#pragma once

#include "framework/ServerTimer.h"

#include <cstdint>
#include <string>
#include <string_view>

namespace CoreManager::Shop {

enum class ShopType : int32_t {
    Shop = 1,
    Exchange = 2,
};

enum class OpenType : int32_t {
    AnyTime = 0,
    OpenByItem = 1,
};

// The tabs of the window that lists the exchange shops.
enum class ShopTabGroupType : int32_t {
    NONE = 0,
    NORMAL = 1,
    EVENT = 2,
    ITEM = 3,
    SPECIAL_TICKET = 4,
};

// The page on which the shop opens. If none is requested, it opens with a choice of pages.
enum class ShopCategory : int32_t {
    ConsumeGem = 8001,
    PurchaseGem = 9001,
};

// What a shop trades. The tables contain further values, which only select the icon of an exchange shop.
enum class ShopListType : int32_t {
    Event = 1,
    Gold = 2,
    Pvp = 3,
    Raid = 4,
    Tvt = 6,
    Talisman = 7,
    GemSpend = 8,
    GemPurchase = 9,
    ConvertCharacter = 10,
};

// How the period of an offer is defined.
enum class ShopListConditionType : int32_t {
    None = 0,
    SpecificTerm = 1,
    FromUserRegisterDate = 2,
};

// How often the purchase count of an offer resets.
enum class ShopListItemResetType : int32_t {
    NONE = 0,
    DAILY = 1,
    MONTHLY = 2,
};

// Returns how many purchases in a history count towards a limit of this reset type; 0 for an unknown type.
// The server's numbers are those of the day and month of the last purchase.
template <class History>
int32_t QuantityFor(int32_t resetType, const History& history, const std::string& lastDate) {
    const auto isStill = [&](std::string_view period) {
        return lastDate.starts_with(Core::ServerTimer::Instance()->ToString(period));
    };
    switch (static_cast<ShopListItemResetType>(resetType)) {
    case ShopListItemResetType::NONE:
        return history.TotalQuantity;
    case ShopListItemResetType::DAILY:
        return isStill("yyyyMMdd") ? history.TodayQuantity : 0;
    case ShopListItemResetType::MONTHLY:
        return isStill("yyyyMM") ? history.MonthlyQuantity : 0;
    }
    return 0;
}

// The tabs of the page that sells for real money.
enum class ShopPurchaseItemType : int32_t {
    Normal = 1,
    Limited = 2,
};

} // namespace CoreManager::Shop
