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

    // Puts what a reply lists under "addPresents" into the box.
    void AddUserPresents(const Engine::Json& reply);
    void Link(UserPresentModel& present) const; // to the row that says why it came
};

} // namespace CoreManager::Present
