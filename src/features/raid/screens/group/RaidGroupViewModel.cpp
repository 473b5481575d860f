#include "features/raid/screens/group/RaidGroupViewModel.h"

#include "framework/ServerTimer.h"

namespace Gui::RaidGroup {

using CoreManager::Raid::RaidType;

bool RaidGroupViewModel::IsEntried() const {
    if (!MainMaster) return false;
    const bool isInTeam = MainMaster->RaidType == RaidType::Group && MyTeamId() > 0;
    return isInTeam || MainMaster->RaidType == RaidType::Normal; // a raid without teams needs no entry
}

RaidGroupState RaidGroupViewModel::DefineState() const {
    const auto& timer = *Core::ServerTimer::Instance();
    const CoreManager::Raid::RaidMainMasterModel& raid = *MainMaster;
    if (timer.IsValidityDateTime(raid.EntryFromDate, raid.FromDate)) return RaidGroupState::Entry;
    if (timer.IsValidityDateTime(raid.FromDate, raid.ToDate))
        return timer.IsValidityTime(raid.StartTimeAt, raid.EndTimeAt) ? RaidGroupState::InBattle
                                                                      : RaidGroupState::Wait;
    return timer.IsValidityDateTime(raid.ToDate, AggregateDate) ? RaidGroupState::Result
                                                                : RaidGroupState::End;
}

} // namespace Gui::RaidGroup
