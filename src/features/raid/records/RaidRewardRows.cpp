#include "features/raid/records/RaidRewardRows.h"

namespace CoreManager::Raid {

#define ITEM(number)                                                                                         \
    FIELD_IN("item" #number "_id", Items, number - 1, Id),                                                   \
        FIELD_IN("item" #number "_kind", Items, number - 1, Kind),                                           \
        FIELD_IN("item" #number "_amount", Items, number - 1, Amount)

RECORD(RaidRankingRewardGroupMasterModel, FIELD("raid_reward_group", RaidRewardGroup),
       FIELD("start_rank", StartRank), FIELD("end_rank", EndRank), ITEM(1), ITEM(2), ITEM(3), ITEM(4),
       ITEM(5));

RECORD(RaidTeamRankRewardGroupMasterModel, FIELD("raid_team_rank_reward_group_id", RaidTeamRankRewardGroupId),
       FIELD("reward_rank_type", RewardRankType), FIELD("start_count", StartCount),
       FIELD("end_count", EndCount), ITEM(1), ITEM(2), ITEM(3), ITEM(4), ITEM(5));

RECORD(RaidBattleRewardGroupMasterModel, FIELD("raid_battle_reward_group", RaidBattleRewardGroup),
       FIELD("raid_boss_id", RaidBossId), FIELD("raid_damage_from", RaidDamageFrom),
       FIELD("raid_damage_to", RaidDamageTo), FIELD("drop_type", DropType), FIELD("item_id", ItemId),
       FIELD("item_kind", ItemKind), FIELD("item_amount", ItemAmount), FIELD("reward_weight", RewardWeight));

} // namespace CoreManager::Raid
