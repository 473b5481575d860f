#pragma once

#include <cstdint>

namespace CoreManager::Shop {

enum class ShopType : int32_t {
    Shop = 1,
    Exchange = 2,
};

enum class OpenType : int32_t {
    AnyTime = 0,
    OpenByItem = 1,
};

// The tab of the exchange places.
enum class ShopTabGroupType : int32_t {
    NONE = 0,
    NORMAL = 1,
    EVENT = 2,
    ITEM = 3,
    SPECIAL_TICKET = 4,
};

// With which page the shop opens; its first one where nobody says.
enum class ShopCategory : int32_t {
    ConsumeGem = 8001,
    PurchaseGem = 9001,
};

// What a shop trades. Tables have further numbers, which only choose the picture of an exchange.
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

// How the time of an offer is told.
enum class ShopListConditionType : int32_t {
    None = 0,
    SpecificTerm = 1,
    FromUserRegisterDate = 2,
};

// When the count of an offer starts anew.
enum class ShopListItemResetType : int32_t {
    NONE = 0,
    DAILY = 1,
    MONTHLY = 2,
};

// The count of a history that a limit looks at; 0 for a limit of an unknown kind.
template <class History> int32_t QuantityFor(int32_t resetType, const History& history) {
    switch (static_cast<ShopListItemResetType>(resetType)) {
    case ShopListItemResetType::NONE:
        return history.TotalQuantity;
    case ShopListItemResetType::DAILY:
        return history.TodayQuantity;
    case ShopListItemResetType::MONTHLY:
        return history.MonthlyQuantity;
    }
    return 0;
}

// The tab of the offers for money.
enum class ShopPurchaseItemType : int32_t {
    Normal = 1,
    Limited = 2,
};

} // namespace CoreManager::Shop
