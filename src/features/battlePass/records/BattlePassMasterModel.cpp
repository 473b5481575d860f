#include "features/battlePass/records/BattlePassMasterModel.h"

namespace CoreManager::BattlePass {

RECORD(BattlePassMainMasterModel, FIELD("battle_pass_id", BattlePassId),
       FIELD("upgrade_require_item_kind", UpgradeRequireItemKind),
       FIELD("upgrade_require_item_id", UpgradeRequireItemId),
       FIELD("upgrade_require_cost", UpgradeRequireCost), FIELD("from_date", FromDate),
       FIELD("to_date", ToDate), FIELD("to_date_end", ToDateEnd),
       FIELD("battle_pass_mission_group_id", BattlePassMissionGroupId),
       FIELD("reward_group_id", RewardGroupId), FIELD("upgrade_reward_group_id", UpgradeRewardGroupId),
       FIELD("recommend_character_id", RecommendCharacterId),
       FIELD("full_character_position", FullCharacterPosition), FIELD("tips_id", TipsId));

RECORD(BattlePassRewardGroupMasterModel, FIELD("battle_pass_reward_group_id", BattlePassRewardGroupId),
       FIELD("index", Index), FIELD("archive_point", ArchivePoint), FIELD("item_kind", ItemKind),
       FIELD("item_id", ItemId), FIELD("count", Count));

RECORD(BattlePassMissionGroupMasterModel, FIELD("battle_pass_mission_group_id", BattlePassMissionGroupId),
       FIELD("mission_id", MissionId), FIELD("index", Index), FIELD("mission_achieve", MissionAchieve),
       FIELD("name", Name), FIELD("item_id", ItemId), FIELD("count", Count),
       FIELD("start_require_time", StartRequireTime), FIELD("mission_move", MissionMove),
       FIELD("amount", Amount), FIELD("reset_type", ResetType));

RECORD(BattlePassMasterModel, FIELD("BattlePassMain", BattlePassMainMasters),
       FIELD("BattlePassRewardGroup", BattlePassRewardGroupMasters),
       FIELD("BattlePassMissionGroup", BattlePassMissionGroupMasters));

} // namespace CoreManager::BattlePass
