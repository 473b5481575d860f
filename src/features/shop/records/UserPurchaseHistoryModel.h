#pragma once

#include "engine/data/Field.h"
#include "features/shop/records/ShopTypes.h"

namespace CoreManager::Shop {

// How often the player has bought an offer, and for how many yen.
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

    int32_t GetQuantity(int32_t resetType) const { return QuantityFor(resetType, *this, LastPurchaseDate); }

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Shop
