#include "features/raid/screens/group/RaidGroupCommand.h"

#include "engine/Log.h"
#include "engine/text/Format.h"
#include "features/raid/RaidManager.h"
#include "framework/EasySaveKeyConst.h"
#include "framework/EasySaveUtils.h"
#include "framework/LibraryManager.h"
#include "framework/ServerTimer.h"

#include <algorithm>

namespace Gui::RaidGroup {

using CoreManager::Raid::RaidManager;
using Engine::MakePtr;
using Engine::Ptr;
using RaidTop::RaidRewardsViewModel;

namespace {

RaidManager& Raids() {
    return *Core::Library<RaidManager>();
}

RaidGroupCommand::Team TeamOf(int32_t raidId, int32_t teamId) {
    const auto teams = Raids().GetTeamGroup(raidId);
    const auto found = std::ranges::find(teams, teamId, [](const auto& team) { return team->TeamId; });
    return found == teams.end() ? nullptr : *found;
}

std::vector<RaidGroupLandMarkViewModel>
CreateLandmarks(int32_t raidId, const std::vector<Ptr<CoreManager::Raid::RaidTeamData>>& teams) {
    if (Raids().GetTeamGroup(raidId).empty())
        Engine::Log::Error(Engine::Format("RaidTeamGroups was not found by raidId={0}.", raidId));
    std::vector<RaidGroupLandMarkViewModel> landmarks;
    for (const auto& team : teams)
        if (const auto row = TeamOf(raidId, team->TeamId))
            landmarks.push_back({.BossDefeatCount = team->DefeatCount,
                                 .TeamRank = RaidGroupCommand::DefineTeamRank(raidId, team->DefeatCount),
                                 .Masterdata = row});
    return landmarks;
}

std::string DateAfter(const std::string& date, int32_t seconds) {
    if (date.empty()) return "";
    return Core::ServerTimer::Parse(date).AddSeconds(seconds).ToString(Core::ServerTimer::DefaultDateFormat);
}

} // namespace

void RaidGroupCommand::GetRaidStatus(std::function<void(const Ptr<RaidGroupViewModel>&)> callback) {
    Raids().RequestGetRaidTeamData(
        [callback = std::move(callback)](const auto& response) { callback(CreateViewModel(*response)); });
}

Ptr<RaidGroupViewModel>
RaidGroupCommand::CreateViewModel(const CoreManager::Raid::RaidTeamDataResponseModel& response) {
    const auto model = MakePtr<RaidGroupViewModel>();
    // Never null: RaidManager rejects a reply without this row.
    model->MainMaster = Raids().GetNextRaid(response.RaidId);
    model->LandMarks = CreateLandmarks(response.RaidId, response.Teams);
    model->MdMyTeam = TeamOf(response.RaidId, response.TeamId);
    for (RaidGroupLandMarkViewModel& landmark : model->LandMarks)
        landmark.IsMine = landmark.TeamId() == model->MyTeamId();
    model->IsTeamRankRewardReceivable = response.IsTeamRankRewardReceivable;
    model->TeamRankRewardViewedDate = response.TeamRankRewardViewedDate;
    model->IsForcedSetTeam = response.IsForcedSetTeamId;
    model->AggregateDate = DateAfter(model->MainMaster->ToDate, model->MainMaster->AggregateTime);
    for (const auto& row : Raids().GetTeamRankRewards(response.RaidId)) model->Rewards.emplace_back(*row);
    return model;
}

int32_t RaidGroupCommand::DefineTeamRank(int32_t raidId, int32_t defeatCount) {
    int32_t rank = 0;
    for (const auto& row : Raids().GetTeamRankRewards(raidId))
        if (row->StartCount <= defeatCount) rank = std::max(rank, row->RewardRankType);
    return rank;
}

void RaidGroupCommand::RequestGetTeamProfile(int32_t raidId, int32_t teamId,
                                             std::function<void(const Users&)> callback) {
    Raids().RequestGetRaidTeamProfile(raidId, teamId, [callback = std::move(callback)](const auto& team) {
        callback(team->RaidTeamProfiles);
    });
}

void RaidGroupCommand::RequestEntryToTeam(int32_t raidId, int32_t teamId,
                                          std::function<void(const Users&, const Team&)> callback) {
    Raids().RequestEntryToRaidTeam(raidId, teamId,
                                   [raidId, teamId, callback = std::move(callback)](const auto& team) {
                                       callback(team->RaidTeamProfiles, TeamOf(raidId, teamId));
                                   });
}

void RaidGroupCommand::RequestUpdatePushConfig(const CoreManager::Raid::RaidPushConfigModel& config) {
    Raids().UpdatePushConfig(config, /*callback=*/{});
}

void RaidGroupCommand::RequestGetLastRank(int32_t raidId,
                                          std::function<void(const Ptr<RaidRewardsViewModel>&)> callback) {
    Raids().RequestGetRaidTeamLastRank(raidId, [callback = std::move(callback)](const auto& row) {
        callback(row ? MakePtr<RaidRewardsViewModel>(*row) : nullptr);
    });
}

bool RaidGroupCommand::CanRequestGetLastRank(int32_t raidId) {
    constexpr int32_t neverRequested = -1;
    const auto lastRequested =
        Core::EasySaveUtils::LoadData<int32_t>(Core::EasySaveKeyConst::Raid_Team_Ranking, neverRequested);
    return lastRequested != raidId;
}

} // namespace Gui::RaidGroup
