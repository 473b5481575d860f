#pragma once

#include "features/raid/records/RaidMainMasterModel.h"
#include "features/raid/widgets/RaidRewardsViewModel.h"

namespace Gui::RaidGroup {

// Where a raid in teams stands. Before anybody can enter it is like after its end.
enum class RaidGroupState : int32_t {
    Entry = 0,
    Wait = 1, // until the boss appears today
    InBattle = 2,
    Result = 3, // the server counts
    End = 4,
};

// A team, at the place where it gathers.
struct RaidGroupLandMarkViewModel {
    int32_t BossDefeatCount = -1;
    int32_t TeamRank{}; // its grade so far
    Engine::Ptr<const CoreManager::Raid::RaidTeamGroupMasterModel> Masterdata;
    bool IsMine = false; // the player's leader stands there

    int32_t TeamId() const { return Masterdata->TeamId; }
    const std::string& TeamTitle() const { return Masterdata->Title; }
};

struct RaidGroupViewModel {
    Engine::Ptr<const CoreManager::Raid::RaidMainMasterModel> MainMaster;
    std::vector<RaidTop::RaidRewardsViewModel> Rewards; // the best grade first
    std::vector<RaidGroupLandMarkViewModel> LandMarks;
    Engine::Ptr<const CoreManager::Raid::RaidTeamGroupMasterModel> MdMyTeam; // missing without one
    bool IsTeamRankRewardReceivable = false;
    std::string TeamRankRewardViewedDate;
    bool IsForcedSetTeam = false; // the server has just chosen for the player
    std::string AggregateDate;    // when the count is over

    int32_t MyTeamId() const { return MdMyTeam ? MdMyTeam->TeamId : 0; }
    bool IsEntried() const;
    RaidGroupState DefineState() const; // at this moment
};

} // namespace Gui::RaidGroup
