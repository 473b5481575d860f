#include "features/shop/records/UserExchangeHistoryModel.h"

namespace CoreManager::Shop {

RECORD(UserExchangeHistoryModel, FIELD("shopId", ShopId), FIELD("shopListId", ShopListId),
       FIELD("totalQuantity", TotalQuantity), FIELD("monthlyQuantity", MonthlyQuantity),
       FIELD("todayQuantity", TodayQuantity), FIELD("lastExchangeDate", LastExchangeDate));

} // namespace CoreManager::Shop
