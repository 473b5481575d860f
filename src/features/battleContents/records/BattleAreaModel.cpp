#include "features/battleContents/records/BattleAreaModel.h"

#include "framework/ServerTimer.h"

namespace CoreManager::BattleContents {

RECORD(BattleAreaOpenDateModel, FIELD("battleAreaOpenDateId", BattleAreaOpenDateId),
       FIELD("fromDate", FromDate), FIELD("toDate", ToDate), FIELD("toDateEnd", ToDateEnd));

RECORD(BattleAreaModel, FIELD("battleAreaId", AreaType), FIELD("battleAreaOpenType", OpenType),
       FIELD("battleAreaOpenConditions", OpenConditionValue),
       FIELD("battleAreaOpenDateIds", BattleAreaOpenDateIds),
       FIELD("battleAreaOpenDates", BattleAreaOpenDates));

const BattleAreaOpenDateModel* BattleAreaModel::GetValidOpenDateModel() const {
    for (const BattleAreaOpenDateModel& period : BattleAreaOpenDates)
        if (Core::ServerTimer::Instance()->IsValidityDateTime(period.FromDate, period.ToDateEnd))
            return &period;
    return nullptr;
}

} // namespace CoreManager::BattleContents
