#include "features/mission/records/UserMissionModel.h"

namespace CoreManager::Mission {

RECORD(UserMissionModel, FIELD("missionCd", MissionCd), FIELD("missionBaseId", MissionBaseId),
       FIELD("missionId", MissionId), FIELD("missionKind", MissionKind), FIELD("missionIndex", MissionIndex),
       FIELD("clearCount", ClearCount), FIELD("receiveCount", ReceiveCount));

} // namespace CoreManager::Mission
