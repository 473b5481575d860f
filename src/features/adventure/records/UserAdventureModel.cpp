#include "features/adventure/records/UserAdventureModel.h"

namespace CoreManager::Adventure {

RECORD(UserAdventureModel, FIELD("additional_adventure_id", MasterId), FIELD("order", Order),
       FIELD("type", MoveType), FIELD("area_id", AreaId), FIELD("move_id", MoveId),
       FIELD("from_date", FromDate), FIELD("to_date", ToDate), FIELD("adventure_id", AdventureId),
       FIELD("isRead", IsReadFlag));

} // namespace CoreManager::Adventure
