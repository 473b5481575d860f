#include "features/battlePass/records/UserBattlePassModel.h"

namespace CoreManager::BattlePass {

RECORD(BattlePassDataModel, FIELD("masterId", MasterId), FIELD("passRank", PassRank),
       FIELD("totalPoint", TotalPoint), FIELD("lastModified", LastModified));

RECORD(BattlePassMissionModel, FIELD("battlePassId", BattlePassId), FIELD("missionId", MissionId),
       FIELD("missionAchieve", MissionAchieve), FIELD("clearCount", ClearCount),
       FIELD("receiveCount", ReceiveCount), FIELD("lastModified", LastModified));

RECORD(BattlePassReceivedRewardModel, FIELD("rewardGroupId", RewardGroupId), FIELD("passRank", PassRank),
       FIELD("progress", Progress));

constinit const Engine::RecordType UserBattlePassModel::Type{"UserBattlePassModel", {}};

} // namespace CoreManager::BattlePass
