#include "features/raid/screens/group/RaidGroupViewModel.h"

#include "framework/ServerTimer.h"

namespace Gui::RaidGroup {

using CoreManager::Raid::RaidType;

bool RaidGroupViewModel::IsEntried() const {
    return MainMaster && (MainMaster->RaidType == RaidType::Normal ||
                          (MainMaster->RaidType == RaidType::Group && MyTeamId() > 0));
}

RaidGroupState RaidGroupViewModel::DefineState() const {
    const auto& now = *Core::ServerTimer::Instance();
    const CoreManager::Raid::RaidMainMasterModel& raid = *MainMaster;
    if (now.IsValidityDateTime(raid.EntryFromDate, raid.FromDate)) return RaidGroupState::Entry;
    if (now.IsValidityDateTime(raid.FromDate, raid.ToDate))
        return now.IsValidityTime(raid.StartTimeAt, raid.EndTimeAt) ? RaidGroupState::InBattle
                                                                    : RaidGroupState::Wait;
    return now.IsValidityDateTime(raid.ToDate, AggregateDate) ? RaidGroupState::Result : RaidGroupState::End;
}

} // namespace Gui::RaidGroup
