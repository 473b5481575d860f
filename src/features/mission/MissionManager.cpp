#include "features/mission/MissionManager.h"

#include "features/advertising/AdRewardUtils.h"
#include "framework/ServerTimer.h"
#include "network/services/ApiCategory.h"
#include "records/MasterRows.h"

#include <algorithm>

namespace CoreManager::Mission {
namespace {

const Core::Network::BaseDataService Service(Core::Network::ApiCategory::Mission);

bool IsEnableAdMission(const UserMissionModel& mission) {
    return !mission.IsCmMission() || Gui::AdRewardUtils::IsEnableAdReward(Gui::AdRewardType::Mission);
}

template <class Key> void SortDescending(MissionManager::Missions& missions, Key key) {
    std::ranges::stable_sort(missions, std::greater(), [key](const auto& mission) { return key(*mission); });
}

} // namespace

void MissionManager::Initialize() {
    LoadMasterData(Service, MissionMaster);
}
void MissionManager::LoadUserData() {
    LoadUserDataFrom(Service);
}

void MissionManager::GetUserMissionData(Callback callback) {
    TrySending([&] { Service.GetUserData(ApplyThen(std::move(callback))); });
}

void MissionManager::Receive(const std::vector<std::string>& missionCds, Result callback) {
    ClaimRewards(Service, "receive", {{"missionCds", missionCds}}, std::move(callback));
}

void MissionManager::AchieveAdvertisingMission(int32_t missionBaseId, int32_t missionId, Result callback) {
    ClaimRewards(Service, "achieveAdvertisingMission",
                 {{"missionBaseId", missionBaseId}, {"missionId", missionId}}, std::move(callback));
}

MissionManager::Missions MissionManager::Listed(Core::MissionKind kind) const {
    Missions missions;
    std::ranges::copy_if(Player().UserMissions, std::back_inserter(missions), [kind](const auto& mission) {
        return mission->MissionKind == kind && mission->MainMaster && mission->DetailMaster &&
               IsEnableAdMission(*mission);
    });
    return missions;
}

// The sorts are stable, so the last key has priority.
MissionManager::Missions MissionManager::GetNormalMissions() const {
    Missions missions = Listed(Core::MissionKind::NORMAL);
    SortDescending(missions, [](const auto& mission) { return mission.IsReceivable(); });
    return missions;
}

MissionManager::Missions MissionManager::GetDailyMissions(int32_t dayOfWeek) const {
    Missions missions = Listed(Core::MissionKind::DAILY);
    std::erase_if(missions, [dayOfWeek](const auto& mission) {
        const int32_t day = mission->MainMaster->WeekDisplay;
        return day != dayOfWeek && day != static_cast<int32_t>(Core::WeekType::ALL);
    });
    // The last sort has priority: first the rewards to collect, then the mission that requires all others.
    SortDescending(missions, [](const auto& mission) { return mission.IsCompleteMission(); });
    SortDescending(missions, [](const auto& mission) { return mission.IsReceivable(); });
    return missions;
}

MissionManager::Missions MissionManager::GetEventMissions() const {
    Missions missions = Listed(Core::MissionKind::EVENT);
    // The last sort has priority: first the rewards to collect, then the newest event. In each event, the
    // mission that requires all others comes first.
    SortDescending(missions, [](const auto& mission) { return mission.IsCompleteMission(); });
    SortDescending(missions, [](const auto& mission) { return mission.MissionBaseId; });
    SortDescending(missions, [](const auto& mission) { return mission.IsReceivable(); });
    return missions;
}

MissionManager::Missions MissionManager::GetReceivableMissions() const {
    Missions missions;
    std::ranges::copy_if(Player().UserMissions, std::back_inserter(missions),
                         [](const auto& mission) { return mission->IsReceivable(); });
    return missions;
}

bool MissionManager::IsAnyListedReceivable() const {
    const int32_t today = Core::ServerTimer::Instance()->GetServerTimeDayOfWeek();
    // The receivable missions come first in each list.
    return std::ranges::any_of(
        std::array{GetNormalMissions(), GetEventMissions(), GetDailyMissions(today)},
        [](const Missions& listed) { return !listed.empty() && listed.front()->IsReceivable(); });
}

std::vector<int32_t> MissionManager::GetEventSessionList() const {
    const std::string now = Core::ServerTimer::Instance()->ToString();
    std::vector<int32_t> events;
    for (const auto& mission : Player().UserMissions) {
        const auto& group = mission->MainMaster;
        if (mission->MissionKind != Core::MissionKind::EVENT || !group) continue;
        // Dates are strings of equal length, so string order is time order.
        const bool isRunning = group->FromDate < now && group->ToDate > now;
        const bool isListed = std::ranges::find(events, mission->MissionBaseId) != events.end();
        if (isRunning && !isListed) events.push_back(mission->MissionBaseId);
    }
    return events;
}

void MissionManager::Link(UserMissionModel& mission) const {
    mission.MainMaster =
        Core::FirstRow(MissionMaster, &MissionMasterModel::MissionMainMasters,
                       [&](const auto& main) { return main.MissionBaseId == mission.MissionBaseId; });
    const auto setStepFrom = [&](auto table) {
        mission.DetailMaster = Core::FirstRow(MissionMaster, table, [&](const auto& step) {
            return step.MissionBaseId == mission.MissionBaseId && step.MissionId == mission.MissionId &&
                   step.MissionIndex == mission.MissionIndex;
        });
    };
    switch (mission.MissionKind) {
    case Core::MissionKind::NORMAL:
        return setStepFrom(&MissionMasterModel::MissionNormalMasters);
    case Core::MissionKind::DAILY:
        return setStepFrom(&MissionMasterModel::MissionDailyMasters);
    case Core::MissionKind::EVENT:
        return setStepFrom(&MissionMasterModel::MissionEventMasters);
    default:
        break;
    }
}

} // namespace CoreManager::Mission
