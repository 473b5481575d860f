#pragma once

#include "features/shop/records/ShopListRows.h"
#include "features/shop/store/Store.h"

namespace CoreManager::Shop {

// A purchase that the store has taken the money for, on its way to be credited.
struct UserPurchaseProduct {
    int32_t ShopId = 0;
    int32_t ShopListId = 0;
    int32_t Count = 1;
    StoreProduct Product;
    Engine::Ptr<const ShopPurchaseMasterModel> PurchaseMaster; // missing for what is not sold any more

    // For logs: its receipt is worth money.
    std::string ToString() const;
};

} // namespace CoreManager::Shop
