#include "features/shop/records/ShopListRows.h"

namespace CoreManager::Shop {

RECORD(ShopPurchaseMasterModel, FIELD("shop_list_group_id", ShopListGroupId),
       FIELD("shop_list_id", ShopListId), FIELD("shop_list_tab_type", ShopListTabType),
       FIELD("shop_list_unlock_type", ShopListUnlockType), FIELD("shop_next_list_id", ShopNextListId),
       FIELD("shop_list_id_reset_type", ShopListIdResetType), FIELD("shop_list_order", ShopListOrder),
       FIELD("shop_list_item_name", ShopListItemName),
       FIELD("shop_list_item_nick_name", ShopListItemNickName),
       FIELD("shop_list_description", ShopListDescription), FIELD("shop_item_id", ShopItemId),
       FIELD("shop_item_kind", ShopItemKind), FIELD("shop_item_amount", ShopItemAmount),
       FIELD("shop_limit_count", ShopLimitCount), FIELD("purchase_price", PurchasePrice),
       FIELD("apple_app_store_purchase_id", AppStorePurchaseId),
       FIELD("google_play_purchase_id", GooglePlayPurchaseId), FIELD("lumex_purchase_id", LumexPurchaseId),
       FIELD("amazon_purchase_id", AmazonPurchaseId), FIELD("condition_type", ConditionType),
       FIELD("from_date", FromDate), FIELD("to_date", ToDate), FIELD("condition_start", ConditionStart),
       FIELD("condition_end", ConditionEnd), FIELD("is_not_display", IsNotDisplay));

RECORD(ShopExchangeMasterModel, FIELD("shop_list_group_id", ShopListGroupId),
       FIELD("shop_list_id", ShopListId), FIELD("shop_list_unlock_type", ShopListUnlockType),
       FIELD("shop_next_list_id", ShopNextListId), FIELD("shop_list_id_reset_type", ShopListIdResetType),
       FIELD("shop_list_order", ShopListOrder), FIELD("shop_list_item_name", ShopListItemName),
       FIELD("shop_list_item_nick_name", ShopListItemNickName),
       FIELD("shop_list_description", ShopListDescription), FIELD("shop_item_id", ShopItemId),
       FIELD("shop_item_kind", ShopItemKind), FIELD("shop_item_amount", ShopItemAmount),
       FIELD("shop_limit_count", ShopLimitCount), FIELD("exchange_item_id", ExchangeItemId),
       FIELD("exchange_item_kind", ExchangeItemKind), FIELD("exchange_item_amount", ExchangeItemAmount),
       FIELD("condition_type", ConditionType), FIELD("from_date", FromDate), FIELD("to_date", ToDate),
       FIELD("condition_start", ConditionStart), FIELD("condition_end", ConditionEnd),
       FIELD("is_not_display", IsNotDisplay));

RECORD(ShopConvertCharacterMasterModel, FIELD("shop_list_group_id", ShopListGroupId),
       FIELD("shop_list_id", ShopListId), FIELD("shop_list_order", ShopListOrder),
       FIELD("shop_item_id", ShopItemId), FIELD("shop_item_kind", ShopItemKind),
       FIELD("shop_item_amount", ShopItemAmount), FIELD("exchange_item_id", ExchangeItemId),
       FIELD("exchange_item_kind", ExchangeItemKind),
       FIELD("character_convert_material_group_id", CharacterConvertMaterialGroupId),
       FIELD("condition_type", ConditionType), FIELD("from_date", FromDate), FIELD("to_date", ToDate));

} // namespace CoreManager::Shop
