#pragma once

#include "features/shop/records/ShopMasterModel.h"

namespace CoreManager::Shop {

// An offer of an exchange shop, with the shop that it belongs to.
struct ShopExchangeItemModel {
    Engine::Ptr<const ShopMainMasterModel> MainMaster;
    Engine::Ptr<const IShopExchangeItemModel> ShopExchangeItem;

    int32_t ShopId() const { return MainMaster->ShopId; }
    int32_t ExchangeItemId() const { return ShopExchangeItem->ExchangeItemId; } // what the player pays
    int32_t ExchangeItemKind() const { return ShopExchangeItem->ExchangeItemKind; }
};

} // namespace CoreManager::Shop
