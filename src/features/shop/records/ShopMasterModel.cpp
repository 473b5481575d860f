#include "features/shop/records/ShopMasterModel.h"

namespace CoreManager::Shop {

RECORD(ShopMainMasterModel, FIELD("shop_type", ShopType), FIELD("open_type", OpenType),
       FIELD("shop_id", ShopId), FIELD("shop_tab_group_id", ShopTabGroupId),
       FIELD("shop_id_order", ShopIdOrder), FIELD("shop_name", ShopName), FIELD("shop_start", ShopStart),
       FIELD("shop_end", ShopEnd), FIELD("shop_open_level", ShopOpenLevel),
       FIELD("shop_open_quest_id", ShopOpenQuestId), FIELD("shop_open_facility_id", ShopOpenFacilityId),
       FIELD("shop_close_level", ShopCloseLevel), FIELD("shop_list_type", ShopListType),
       FIELD("shop_list_group", ShopListGroup), FIELD("reason_cd", ReasonCd));

RECORD(ShopMasterModel, FIELD("ShopMain", ShopMainMasters), FIELD("ShopPurchase", ShopPurchaseMasters),
       FIELD("ShopExchange", ShopExchangeMasters),
       FIELD("ShopConvertCharacter", ShopConvertCharacterMasters));

} // namespace CoreManager::Shop
