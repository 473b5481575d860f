#include "features/friend/records/FriendMasterModel.h"

namespace CoreManager::Friend {

RECORD(FriendBattleMasterModel, FIELD("battle_time", BattleTime), FIELD("battle_bg", BattleBg));

RECORD(FriendMasterModel, FIELD("FriendBattle", FriendBattleMasters));

} // namespace CoreManager::Friend
