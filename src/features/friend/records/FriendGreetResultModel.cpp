#include "features/friend/records/FriendGreetResultModel.h"

namespace CoreManager::Friend {

RECORD(FriendGreetResultModel, FIELD("addGold", AddGold), FIELD("addGachaPoint", AddGachaPoint),
       FIELD("isOverLimitGetResource", IsOverLimitGetResource));

} // namespace CoreManager::Friend
