#include "features/item/records/UserItemModel.h"

namespace CoreManager::Item {

RECORD(UserItemModel, FIELD("masterId", ItemId), FIELD("count", Count));

} // namespace CoreManager::Item
