#include "player/UserBoostModel.h"

#include "framework/ServerTimer.h"

namespace CoreManager::User {

RECORD(UserBoostModel, FIELD("boostType", BoostType), FIELD("itemId", ItemId), FIELD("startDate", StartDate),
       FIELD("endDate", EndDate));

bool UserBoostModel::IsAvailable() const {
    return Core::ServerTimer::Instance()->IsValidityDateTime(StartDate, EndDate);
}

} // namespace CoreManager::User
