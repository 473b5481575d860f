#pragma once

#include "features/mission/records/MissionMasterModel.h"
#include "features/mission/records/UserMissionModel.h"
#include "network/player/GameBaseManager.h"

namespace CoreManager::Mission {

// The player's missions.
class MissionManager : public Application::GameBaseManager {
public:
    Engine::Ptr<const MissionMasterModel> MissionMaster;

    void Initialize() override;
    void LoadUserData() override;

    void Link(UserMissionModel& mission) const; // to its group and its step
};

} // namespace CoreManager::Mission
