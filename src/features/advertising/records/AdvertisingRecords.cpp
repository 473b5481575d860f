#include "features/advertising/records/AdvertisingRecords.h"

namespace CoreManager::Advertising {

RECORD(AdvertisingRewardLineupModel, FIELD("itemKind", ItemKind), FIELD("itemId", ItemId),
       FIELD("amount", Amount), FIELD("rarity", Rarity));

RECORD(AdvertisingDataModel, FIELD("masterId", MasterId), FIELD("fromDate", FromDate),
       FIELD("toDate", ToDate), FIELD("lastReceivedDate", LastReceivedDate),
       FIELD("receivableDate", ReceivableDate));

RECORD(AdvertisingWatchRewardModel, FIELD("itemKind", ItemKind), FIELD("itemId", ItemId),
       FIELD("amount", Amount));

} // namespace CoreManager::Advertising
