#pragma once

#include "features/raid/records/RaidMainMasterModel.h"
#include "features/raid/widgets/RaidRewardsViewModel.h"

namespace Gui::RaidGroup {

// The phase of a team raid. It is also End before players can choose a team.
enum class RaidGroupState : int32_t {
    Entry = 0,
    Wait = 1, // outside the boss's daily hours
    InBattle = 2,
    Result = 3, // the server is counting the results
    End = 4,
};

// A team with its place on the map.
struct RaidGroupLandMarkViewModel {
    int32_t BossDefeatCount = -1;
    int32_t TeamRank{}; // its grade so far
    Engine::Ptr<const CoreManager::Raid::RaidTeamGroupMasterModel> Masterdata;
    bool IsMine = false; // it is the player's team

    int32_t TeamId() const { return Masterdata->TeamId; }
    const std::string& TeamTitle() const { return Masterdata->Title; }
};

struct RaidGroupViewModel {
    Engine::Ptr<const CoreManager::Raid::RaidMainMasterModel> MainMaster;
    std::vector<RaidTop::RaidRewardsViewModel> Rewards; // the best grade first
    std::vector<RaidGroupLandMarkViewModel> LandMarks;
    Engine::Ptr<const CoreManager::Raid::RaidTeamGroupMasterModel> MdMyTeam; // null if the player has none
    bool IsTeamRankRewardReceivable = false;
    std::string TeamRankRewardViewedDate;
    bool IsForcedSetTeam = false; // the server has just chosen the player's team
    std::string AggregateDate;    // when the results are ready

    int32_t MyTeamId() const { return MdMyTeam ? MdMyTeam->TeamId : 0; }
    bool IsEntried() const;
    RaidGroupState DefineState() const; // at this moment
};

} // namespace Gui::RaidGroup
