#pragma once

#include "engine/data/Field.h"

namespace CoreManager::Shop {

// How much of an offer of an exchange shop the player has taken.
struct UserExchangeHistoryModel {
    int32_t ShopId{};
    int32_t ShopListId{};
    int32_t TotalQuantity{};
    int32_t MonthlyQuantity{};
    int32_t TodayQuantity{};
    std::string LastExchangeDate;

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Shop
