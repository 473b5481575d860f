#include "features/shop/records/UserPurchaseHistoryModel.h"

namespace CoreManager::Shop {

RECORD(UserPurchaseHistoryModel, FIELD("shopId", ShopId), FIELD("shopListId", ShopListId),
       FIELD("totalAmount", TotalAmount), FIELD("totalQuantity", TotalQuantity),
       FIELD("monthlyAmount", MonthlyAmount), FIELD("monthlyQuantity", MonthlyQuantity),
       FIELD("todayAmount", TodayAmount), FIELD("todayQuantity", TodayQuantity),
       FIELD("lastPurchaseDate", LastPurchaseDate));

} // namespace CoreManager::Shop
