#include "features/item/records/ItemMasterModel.h"

namespace CoreManager::Item {

RECORD(ItemMainMasterModel, FIELD("item_id", ItemId), FIELD("item_name", ItemName),
       FIELD("item_text", ItemText), FIELD("item_kind", ItemKind), FIELD("item_value", ItemValue),
       FIELD("item_time", ItemTime), FIELD("rarity", Rarity), FIELD("from_date", FromDate),
       FIELD("to_date", ToDate));

RECORD(ItemSetMasterModel, FIELD("set_item_id", SetItemId), FIELD("item_id", ItemId),
       FIELD("item_kind", ItemKind), FIELD("item_value", ItemValue));

RECORD(ItemMasterModel, FIELD("ItemMain", ItemMainMasters), FIELD("ItemSet", ItemSetMasters));

} // namespace CoreManager::Item
