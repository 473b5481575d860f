#include "features/friend/records/FriendModel.h"

namespace CoreManager::Friend {

RECORD(FriendModel, FIELD("userCd", UserCd), FIELD("displayId", DisplayId), FIELD("userRank", UserRank),
       FIELD("leaderCharacterId", LeaderCharacterId), FIELD("userName", UserName),
       FIELD("lastLoginDate", LastLoginDate), FIELD("applyDate", ApplyDate),
       FIELD("approveDate", ApproveDate), FIELD("lastGreetDate", LastGreetDate),
       FIELD("greetReceiveDate", GreetReceiveDate), FIELD("status", Status));

} // namespace CoreManager::Friend
