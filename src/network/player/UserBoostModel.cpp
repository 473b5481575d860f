#include "network/player/UserBoostModel.h"

namespace CoreManager::User {

RECORD(UserBoostModel, FIELD("boostType", BoostType), FIELD("itemId", ItemId), FIELD("startDate", StartDate),
       FIELD("endDate", EndDate));

} // namespace CoreManager::User
