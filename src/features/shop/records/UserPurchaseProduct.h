#pragma once

#include "features/shop/records/ShopListRows.h"
#include "features/shop/store/Store.h"

namespace CoreManager::Shop {

// A purchase that is paid for in the store, but not credited to the player yet.
struct UserPurchaseProduct {
    int32_t ShopId = 0;
    int32_t ShopListId = 0;
    int32_t Count = 1;
    StoreProduct Product;
    Engine::Ptr<const ShopPurchaseMasterModel> PurchaseMaster; // null if no longer sold

    // For logs. Leaves out the receipt, which is worth money.
    std::string ToString() const;
};

} // namespace CoreManager::Shop
