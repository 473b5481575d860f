#include "battle/records/BattleReinforcementUserModel.h"
#include "battle/records/BattleResultModel.h"
#include "battle/records/BattleSessionModel.h"
#include "features/character/records/UserEquipSkillModel.h"
#include "features/character/records/UserProficiencyModel.h"
#include "features/equipment/records/UserEquipmentModel.h"
#include "features/quest/records/QuestRows.h"
#include "features/town/records/UserFacilityModel.h"

namespace CoreManager::Battle {

// "characters" is a list; BattleManager takes its first entry.
RECORD_WITH_BASE(BattleReinforcementUserModel, Friend::FriendModel, FIELD("characters", Character),
                 FIELD("equipments", Equipments), FIELD("proficiencies", Proficiencies),
                 FIELD("equipSkills", EquipSkills), FIELD("facilities", Facilities));

// The server's "wave" field holds the quest's id.
RECORD(BattleSessionModel, FIELD("wave", QuestId), FIELD("battleId", BattleId), FIELD("sessionId", SessionId),
       FIELD("deckId", DeckId), FIELD("battleBg", BattleBg), FIELD("battleFieldType", BattleFieldType));

RECORD(BattleDropRewardModel, FIELD("dropType", DropType), FIELD("itemKind", ItemKind),
       FIELD("masterId", ItemId), FIELD("count", Count), FIELD("specialDropCount", SpecialDropCount),
       FIELD("playCount", PlayCount));

RECORD(BattleClearRewardModel, FIELD("dropType", DropType), FIELD("rewardType", RewardType),
       FIELD("itemKind", ItemKind), FIELD("masterId", ItemId), FIELD("count", Count));

RECORD(BattleResultModel, FIELD("addGold", AddGold), FIELD("addUserExp", AddUserExp),
       FIELD("AddUserLevel", AddUserLevel), FIELD("isFirstClear", IsFirstClear), FIELD("isClear", IsClear),
       FIELD("isDownClear", IsDownClear), FIELD("isNoDownClear", IsNoDownClear),
       FIELD("isOverLimitGetGoldResource", IsOverLimitGetGoldResource));

std::string BattleSessionModel::QuestTitle() const {
    return QuestMaster ? QuestMaster->QuestName : std::string();
}

std::string BattleDropRewardModel::GetDropCountFormat() const {
    std::string text = "x" + std::to_string(Count);
    if (SpecialDropCount >= 1) text += "<color=lime>(+" + std::to_string(SpecialDropCount) + ")</color>";
    return text;
}

int32_t BattleResultModel::GetClearRank() const {
    return (IsNoDownClear > 0) + (IsDownClear > 0) + (IsClear > 0);
}

} // namespace CoreManager::Battle
