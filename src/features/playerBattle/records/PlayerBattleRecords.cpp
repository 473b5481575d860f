#include "features/character/records/UserEquipSkillModel.h"
#include "features/character/records/UserProficiencyModel.h"
#include "features/deck/records/UserDeckModel.h"
#include "features/equipment/records/UserEquipmentModel.h"
#include "features/playerBattle/records/PlayerBattleStartModel.h"
#include "features/playerBattle/records/PlayerBattleUserModel.h"
#include "features/town/records/UserFacilityModel.h"

namespace CoreManager::PlayerBattle {

RECORD(PlayerBattleUserModel, FIELD("masterId", MasterId), FIELD("userCd", UserCd),
       FIELD("displayId", DisplayId), FIELD("userName", UserName), FIELD("level", Level),
       FIELD("totalPoint", TotalPoint), FIELD("stage", Stage), FIELD("playCount", PlayCount),
       FIELD("winCount", WinCount), FIELD("loseCount", LoseCount),
       FIELD("consecutiveWinCount", ConsecutiveWinCount),
       FIELD("maxConsecutiveWinCount", MaxConsecutiveWinCount), FIELD("lastModified", LastModified),
       FIELD("leaderCharacterId", LeaderCharacterId), FIELD("characters", Characters),
       FIELD("equipments", Equipments), FIELD("proficiencies", Proficiencies),
       FIELD("equipSkills", EquipSkills), FIELD("facilities", Facilities), FIELD("decks", Decks),
       FIELD("deckUpdateDate", DeckUpdateDate), FIELD("lastRank", LastRank),
       FIELD("isRewardReceivable", IsRewardReceivable), FIELD("isRewardReceived", IsRewardReceived),
       FIELD("rewardReceivedDate", RewardReceivedDate), FIELD("registerDate", RegisterDate),
       FIELD("ranking", TemporaryRanking), FIELD("rewardRankUpPoint", RewardRankUpPoint),
       FIELD("previousRankPoint", PreviousRankPoint), FIELD("highestAchieveRank", HighestAchieveRank));

RECORD(PlayerBattleEndModel, FIELD("getPoint", GetPoint), FIELD("getAddPoint", GetAddPoint),
       FIELD("getBoostAddPoint", GetBoostAddPoint), FIELD("totalPoint", TotalPoint),
       FIELD("winCount", WinCount), FIELD("consecutiveWinCount", ConsecutiveWinCount),
       FIELD("loseCount", LoseCount), FIELD("stage", Stage),
       FIELD("achieveRankRewardCount", AchieveRankRewardCount));

} // namespace CoreManager::PlayerBattle
