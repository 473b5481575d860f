#include "features/raid/records/RaidBoostRows.h"

#include "engine/text/IntegerList.h"

namespace CoreManager::Raid {

RECORD(RaidBattlePointBoostMasterModel, FIELD("raid_id", RaidId), FIELD("title", Title),
       FIELD("start_at", StartAt), FIELD("end_at", EndAt), FIELD("start_time_at", StartTimeAt),
       FIELD("end_time_at", EndTimeAt), FIELD("boost_condition_group_id", BoostConditionGroupId));

RECORD(RaidBattlePointBoostConditionMasterModel, FIELD("boost_condition_group_id", BoostConditionGroupId),
       FIELD("boost_type", BoostType), FIELD("description", Description),
       FIELD("boost_character_condition", BoostCharacterCondition), FIELD("boost_value", BoostValue));

std::vector<int32_t> RaidBattlePointBoostConditionMasterModel::Characters() const {
    return Engine::IntegersIn(BoostCharacterCondition);
}

} // namespace CoreManager::Raid
