#pragma once

#include "features/present/records/PresentMasterModel.h"
#include "network/player/GameBaseManager.h"

namespace CoreManager::Present {

// The player's present box.
class PresentManager : public Application::GameBaseManager {
public:
    Engine::Ptr<const PresentMasterModel> PresentMaster;

    void Initialize() override;
    void LoadUserData() override;
};

} // namespace CoreManager::Present
