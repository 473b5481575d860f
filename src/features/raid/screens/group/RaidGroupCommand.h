#pragma once

#include "features/raid/records/RaidPushConfigModel.h"
#include "features/raid/records/RaidTeamModel.h"
#include "features/raid/screens/group/RaidGroupViewModel.h"

#include <functional>

namespace Gui::RaidGroup {

// The requests of the team raid screen. A failure only shows the error, and the callback isn't called.
struct RaidGroupCommand {
    using Users = std::vector<Engine::Ptr<CoreManager::Raid::RaidTeamUser>>;
    using Team = Engine::Ptr<const CoreManager::Raid::RaidTeamGroupMasterModel>;

    static void GetRaidStatus(std::function<void(const Engine::Ptr<RaidGroupViewModel>&)> callback);
    static void RequestGetTeamProfile(int32_t raidId, int32_t teamId,
                                      std::function<void(const Users&)> callback);
    static void RequestEntryToTeam(int32_t raidId, int32_t teamId,
                                   std::function<void(const Users&, const Team&)> callback);
    static void RequestUpdatePushConfig(const CoreManager::Raid::RaidPushConfigModel& config);
    // The callback gets null if the tables have no reward for the team's rank.
    static void
    RequestGetLastRank(int32_t raidId,
                       std::function<void(const Engine::Ptr<RaidTop::RaidRewardsViewModel>&)> callback);
    static bool CanRequestGetLastRank(int32_t raidId); // only once per raid

    static Engine::Ptr<RaidGroupViewModel>
    CreateViewModel(const CoreManager::Raid::RaidTeamDataResponseModel& response);
    static int32_t DefineTeamRank(int32_t raidId, int32_t defeatCount); // the highest grade reached, or 0
};

} // namespace Gui::RaidGroup
