#pragma once

#include "features/mission/records/MissionMasterModel.h"
#include "features/mission/records/UserMissionModel.h"
#include "player/GameBaseManager.h"

namespace CoreManager::Mission {

// The player's missions. The server counts what they want, and every reply that tells of them replaces all.
// One whose rows the master data lacks stands in no list.
class MissionManager : public Application::GameBaseManager {
public:
    using Missions = PlayerModel::List<UserMissionModel>;
    using Result = std::function<void(bool isSuccess)>; // a failure has been shown by then

    Engine::Ptr<const MissionMasterModel> MissionMaster;

    void Initialize() override;
    void LoadUserData() override;
    void GetUserMissionData(Callback callback); // anew; may be empty

    void Receive(const std::vector<std::string>& missionCds, Result callback);
    void AchieveAdvertisingMission(int32_t missionBaseId, int32_t missionId, Result callback);

    // Those that can be received come first. Among the others, what asks for all of a group leads it.
    Missions GetNormalMissions() const;
    Missions GetDailyMissions(int32_t dayOfWeek) const; // of that day and of every day
    Missions GetEventMissions() const;                  // the newest event first

    // Whatever tab they are on, if any.
    Missions GetReceivableMissions() const;
    bool IsAnyListedReceivable() const; // on a tab that the player sees today

    std::vector<int32_t> GetEventSessionList() const; // the events that run now, by their groups

    void Link(UserMissionModel& mission) const; // to its group and its step

private:
    Missions Listed(Core::MissionKind kind) const;
};

} // namespace CoreManager::Mission
