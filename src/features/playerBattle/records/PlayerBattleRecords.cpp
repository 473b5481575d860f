#include "engine/data/DataError.h"
#include "features/character/records/UserEquipSkillModel.h"
#include "features/character/records/UserProficiencyModel.h"
#include "features/deck/records/UserDeckModel.h"
#include "features/equipment/records/UserEquipmentModel.h"
#include "features/playerBattle/records/PlayerBattleDataModel.h"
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

RECORD(PlayerBattleClearRewardModel, FIELD("clearRewardGroupId", ClearRewardGroupId), FIELD("itemId", ItemId),
       FIELD("itemKind", ItemKind), FIELD("count", Count));

RECORD(PlayerBattleSettingModel, FIELD("settingGroupId", SettingGroupId), FIELD("stage", Stage),
       FIELD("wave", Wave), FIELD("playerBattleType", PlayerBattleType), FIELD("order", Order),
       FIELD("playerBattleName", PlayerBattleName), FIELD("battleTime", BattleTime),
       FIELD("difficulty", Difficulty), FIELD("point", Point), FIELD("addPoint", AddPoint),
       FIELD("clearRewardGroupId", ClearRewardGroupId), FIELD("battleBg", BattleBg),
       FIELD("restrictionCharacterLevel", RestrictionCharacterLevel),
       FIELD("restrictionText", RestrictionText),
       FIELD_IN("restrictionKind1", Restrictions, 0, RestrictionKind),
       FIELD_IN("restrictionDetail1", Restrictions, 0, RestrictionDetail),
       FIELD_IN("restrictionKind2", Restrictions, 1, RestrictionKind),
       FIELD_IN("restrictionDetail2", Restrictions, 1, RestrictionDetail),
       FIELD_IN("restrictionKind3", Restrictions, 2, RestrictionKind),
       FIELD_IN("restrictionDetail3", Restrictions, 2, RestrictionDetail));

RECORD(PlayerBattleDataModel, FIELD("playerBattleAreaId", PlayerBattleAreaId), FIELD("type", RuleType),
       FIELD("maxStage", MaxStage), FIELD("fromDate", FromDate), FIELD("toDate", ToDate),
       FIELD("toDateEnd", ToDateEnd), FIELD("settingGroupId", SettingGroupId),
       FIELD("aggregateTime", AggregateTime), FIELD("rewardGroupId", RewardGroupId),
       FIELD("rankAchieveRewardGroupId", RankAchieveRewardGroupId), FIELD("shopId", ShopId));

#define REWARD_SLOT(number)                                                                                  \
    FIELD_IN("itemKind" #number, Items, number - 1, ItemKind),                                               \
        FIELD_IN("itemId" #number, Items, number - 1, ItemId),                                               \
        FIELD_IN("itemAmount" #number, Items, number - 1, ItemAmount)
#define REWARD_SLOTS REWARD_SLOT(1), REWARD_SLOT(2), REWARD_SLOT(3), REWARD_SLOT(4), REWARD_SLOT(5)

RECORD(PlayerBattleRankRewardModel, FIELD("rewardGroupId", RewardGroupId), FIELD("rankType", RankType),
       FIELD("startRank", StartRank), FIELD("endRank", EndRank), REWARD_SLOTS);

RECORD(PlayerRankBattleAchieveRewardModel, FIELD("rankAchieveRewardGroupId", RankAchieveRewardGroupId),
       FIELD("rankType", RankType), REWARD_SLOTS);

#undef REWARD_SLOTS
#undef REWARD_SLOT

RECORD(PlayerRankBattlePreviousPointModel, FIELD("masterId", MasterId), FIELD("totalPoint", TotalPoint),
       FIELD("previousRankPoint", PreviousRankPoint), FIELD("highestAchieveRank", HighestAchieveRank));

RECORD(PlayerBattleEndModel, FIELD("getPoint", GetPoint), FIELD("getAddPoint", GetAddPoint),
       FIELD("getBoostAddPoint", GetBoostAddPoint), FIELD("totalPoint", TotalPoint),
       FIELD("winCount", WinCount), FIELD("consecutiveWinCount", ConsecutiveWinCount),
       FIELD("loseCount", LoseCount), FIELD("stage", Stage),
       FIELD("achieveRankRewardCount", AchieveRankRewardCount));

void PlayerBattleStartModel::RequireFighters() const {
    for (const auto& side : {ArmyPlayerUser, EnemyPlayerUser}) {
        if (side->Characters.empty()) throw Engine::DataError("one side of the battle has no fighters");
        for (const auto& fighter : side->Characters)
            if (!fighter->MainMaster)
                throw Engine::DataError("unknown fighter " + std::to_string(fighter->MasterId));
    }
}

} // namespace CoreManager::PlayerBattle
