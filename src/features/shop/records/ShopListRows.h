#pragma once

#include "engine/data/Field.h"

namespace CoreManager::Shop {

// The fields that all shop offers share.
struct IShopListItemModel {
    int32_t ShopListId{};
    std::string ShopListItemName;
    std::string ShopListDescription;
    int32_t ShopItemId{}; // what the player gets
    int32_t ShopItemKind{};
    int32_t ShopItemAmount{};
    int32_t ShopLimitCount{}; // maximum purchases; 0 for no limit
    int32_t ConditionType{};  // a ShopListConditionType
    std::string FromDate;     // empty for no limit, as is ToDate
    std::string ToDate;
    std::string ConditionStart; // minutes after the player's registration
    std::string ConditionEnd;   // minutes after the start
};

// An offer that costs something other than real money.
struct IShopExchangeItemModel : IShopListItemModel {
    int32_t ShopListGroupId{};    // matches ShopListGroup of its shops
    int32_t ShopListUnlockType{}; // non-zero: hidden until offer ShopNextListId is sold out
    int32_t ShopNextListId{};
    int32_t ShopListIdResetType{}; // a ShopListItemResetType
    int32_t ShopListOrder{};       // higher ones come first
    std::string ShopListItemNickName;
    int32_t ExchangeItemId{}; // what the player pays
    int32_t ExchangeItemKind{};
};

// An offer sold for real money.
struct ShopPurchaseMasterModel : IShopListItemModel {
    int32_t ShopListGroupId{};    // matches ShopListGroup of its shops
    int32_t ShopListTabType{};    // a ShopPurchaseItemType
    int32_t ShopListUnlockType{}; // non-zero: hidden until offer ShopNextListId is sold out
    int32_t ShopNextListId{};
    int32_t ShopListIdResetType{}; // a ShopListItemResetType
    int32_t ShopListOrder{};       // higher ones come first
    std::string ShopListItemNickName;
    int32_t PurchasePrice{}; // yen
    std::string AppStorePurchaseId;
    std::string GooglePlayPurchaseId;
    std::string LumexPurchaseId;
    std::string AmazonPurchaseId;
    int32_t IsNotDisplay{};

    static const Engine::RecordType Type;
};

struct ShopExchangeMasterModel : IShopExchangeItemModel {
    int32_t ExchangeItemAmount{};
    int32_t IsNotDisplay{};

    static const Engine::RecordType Type;
};

// An offer that converts one character into another.
struct ShopConvertCharacterMasterModel : IShopExchangeItemModel {
    int32_t CharacterConvertMaterialGroupId{}; // the materials that it costs

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Shop
