#pragma once

#include "features/mission/records/MissionMasterModel.h"
#include "features/mission/records/UserMissionModel.h"
#include "player/GameBaseManager.h"

namespace CoreManager::Mission {

// The player's missions. The server counts their progress, and each reply with missions replaces them all.
// Missions without master data are in none of the lists.
class MissionManager : public Application::GameBaseManager {
public:
    using Missions = PlayerModel::List<UserMissionModel>;
    using Result = std::function<void(bool isSuccess)>; // a failure has already been shown to the player

    Engine::Ptr<const MissionMasterModel> MissionMaster;

    void Initialize() override;
    void LoadUserData() override;
    void GetUserMissionData(Callback callback); // reloads them; the callback may be empty

    void Receive(const std::vector<std::string>& missionCds, Result callback);
    void AchieveAdvertisingMission(int32_t missionBaseId, int32_t missionId, Result callback);

    // Missions whose reward can be collected come first. In the daily and event lists, a mission that
    // requires all others comes before those.
    Missions GetNormalMissions() const;
    Missions GetDailyMissions(int32_t dayOfWeek) const; // of that weekday or of every day
    Missions GetEventMissions() const;                  // the newest event first

    // Includes missions that no tab lists.
    Missions GetReceivableMissions() const;
    bool IsAnyListedReceivable() const; // counts only missions on today's tabs

    std::vector<int32_t> GetEventSessionList() const; // the MissionBaseIds of the current events

    void Link(UserMissionModel& mission) const; // sets its MainMaster and DetailMaster

private:
    Missions Listed(Core::MissionKind kind) const;
};

} // namespace CoreManager::Mission
