#pragma once

#include "features/shop/records/ShopMasterModel.h"
#include "features/shop/records/UserPurchaseHistoryModel.h"

namespace CoreManager::Shop {

// An offer sold for real money, together with its shop.
struct ShopPurchaseItemModel {
    Engine::Ptr<const ShopMainMasterModel> MainMaster;
    Engine::Ptr<const ShopPurchaseMasterModel> PurchaseMaster;
    Engine::Ptr<const UserPurchaseHistoryModel> History; // null if the player never bought it
    std::string PriceString;                             // as formatted by the store

    int32_t ShopId() const { return MainMaster->ShopId; }
    int32_t ShopListId() const { return PurchaseMaster->ShopListId; }

    // Purchases since the offer's limit last reset. Without a limit, the remaining count is meaningless.
    int32_t GetBoughtCount() const {
        return History ? History->GetQuantity(PurchaseMaster->ShopListIdResetType) : 0;
    }
    int32_t GetRemainCount() const { return PurchaseMaster->ShopLimitCount - GetBoughtCount(); }
    bool IsSoldOut() const { return PurchaseMaster->ShopLimitCount != 0 && GetRemainCount() < 1; }
};

} // namespace CoreManager::Shop
