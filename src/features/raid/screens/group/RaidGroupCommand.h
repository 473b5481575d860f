#pragma once

#include "features/raid/records/RaidPushConfigModel.h"
#include "features/raid/records/RaidTeamModel.h"
#include "features/raid/screens/group/RaidGroupViewModel.h"

#include <functional>

namespace Gui::RaidGroup {

// What the raid in teams asks the server. A failure is shown, and then nobody is called.
struct RaidGroupCommand {
    using Users = std::vector<Engine::Ptr<CoreManager::Raid::RaidTeamUser>>;
    using Team = Engine::Ptr<const CoreManager::Raid::RaidTeamGroupMasterModel>;

    static void GetRaidStatus(std::function<void(const Engine::Ptr<RaidGroupViewModel>&)> callback);
    static void RequestGetTeamProfile(int32_t raidId, int32_t teamId,
                                      std::function<void(const Users&)> callback);
    static void RequestEntryToTeam(int32_t raidId, int32_t teamId,
                                   std::function<void(const Users&, const Team&)> callback);
    static void RequestUpdatePushConfig(const CoreManager::Raid::RaidPushConfigModel& config);
    // Missing when the tables don't know what the team has won.
    static void
    RequestGetLastRank(int32_t raidId,
                       std::function<void(const Engine::Ptr<RaidTop::RaidRewardsViewModel>&)> callback);
    static bool CanRequestGetLastRank(int32_t raidId); // once for each raid

    static Engine::Ptr<RaidGroupViewModel>
    CreateViewModel(const CoreManager::Raid::RaidTeamDataResponseModel& response);
    static int32_t DefineTeamRank(int32_t raidId,
                                  int32_t defeatCount); // the highest grade reached; 0 for none
};

} // namespace Gui::RaidGroup
