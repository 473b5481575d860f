#pragma once

#include "engine/data/Field.h"
#include "features/shop/records/ShopTypes.h"

namespace CoreManager::Shop {

// What the player has bought of an offer of a shop: how often, and for how many yen.
struct UserPurchaseHistoryModel {
    int32_t ShopId{};
    int32_t ShopListId{};
    int32_t TotalAmount{};
    int32_t TotalQuantity{};
    int32_t MonthlyAmount{};
    int32_t MonthlyQuantity{};
    int32_t TodayAmount{};
    int32_t TodayQuantity{};
    std::string LastPurchaseDate;

    int32_t GetQuantity(int32_t resetType) const { return QuantityFor(resetType, *this); }

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Shop
