#pragma once

#include "features/shop/records/ShopMasterModel.h"
#include "features/shop/records/UserPurchaseHistoryModel.h"

namespace CoreManager::Shop {

// An offer for money, with the shop that it belongs to.
struct ShopPurchaseItemModel {
    Engine::Ptr<const ShopMainMasterModel> MainMaster;
    Engine::Ptr<const ShopPurchaseMasterModel> PurchaseMaster;
    Engine::Ptr<const UserPurchaseHistoryModel> History; // missing when the player never bought it
    std::string PriceString;                             // as the store writes it

    int32_t ShopId() const { return MainMaster->ShopId; }
    int32_t ShopListId() const { return PurchaseMaster->ShopListId; }

    // Within the time after which its limit starts anew. Without a limit, what remains means nothing.
    int32_t GetBoughtCount() const {
        return History ? History->GetQuantity(PurchaseMaster->ShopListIdResetType) : 0;
    }
    int32_t GetRemainCount() const { return PurchaseMaster->ShopLimitCount - GetBoughtCount(); }
    bool IsSoldOut() const { return PurchaseMaster->ShopLimitCount != 0 && GetRemainCount() < 1; }
};

} // namespace CoreManager::Shop
