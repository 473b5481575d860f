#pragma once

#include "engine/data/Field.h"
#include "features/shop/records/ShopTypes.h"

namespace CoreManager::Shop {

// How often the player has taken an offer of an exchange shop.
struct UserExchangeHistoryModel {
    int32_t ShopId{};
    int32_t ShopListId{};
    int32_t TotalQuantity{};
    int32_t MonthlyQuantity{};
    int32_t TodayQuantity{};
    std::string LastExchangeDate;

    int32_t GetQuantity(int32_t resetType) const { return QuantityFor(resetType, *this, LastExchangeDate); }

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Shop
