#include "features/raid/records/RaidMainMasterModel.h"

#include "engine/data/DataError.h"
#include "engine/text/IntegerList.h"

namespace CoreManager::Raid {

RECORD(RaidMainMasterModel, FIELD("raid_id", RaidId), FIELD("raid_type", RaidType),
       FIELD("raid_name", RaidName), FIELD("raid_description", RaidDescription),
       FIELD("entry_from_date", EntryFromDate), FIELD("from_date", FromDate), FIELD("to_date", ToDate),
       FIELD("to_date_end", ToDateEnd), FIELD("start_time_at", StartTimeAt), FIELD("end_time_at", EndTimeAt),
       FIELD("aggregate_time", AggregateTime), FIELD("setting_group", SettingGroup),
       FIELD("raid_ranking_reward_group", RaidRankingRewardGroup),
       FIELD("raid_team_group_id", RaidTeamGroupId),
       FIELD("raid_team_rank_reward_group_id", RaidTeamRankRewardGroupId), FIELD("shop_id", ShopId));

RECORD(RaidTutorialMasterModel, FIELD("step", Step), FIELD("next_step", NextStep), FIELD("name", Name),
       FIELD("adventure_id", AdventureId), FIELD("tips", Tips));

RECORD(RaidTeamGroupMasterModel, FIELD("raid_team_group_id", RaidTeamGroupId), FIELD("team_id", TeamId),
       FIELD("title", Title), FIELD("point_type", PointType), FIELD("local_position", LocalPosition));

Engine::Vector2 RaidTeamGroupMasterModel::LandmarkPosition() const {
    if (LocalPosition.empty()) return {};
    const std::vector<int32_t> numbers = Engine::IntegersIn(LocalPosition, ':');
    if (numbers.size() < 2) throw Engine::DataError("\"" + LocalPosition + "\" isn't a position like 10:20");
    return {static_cast<float>(numbers[0]), static_cast<float>(numbers[1])};
}

} // namespace CoreManager::Raid
