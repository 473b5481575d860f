#pragma once

#include "features/expedition/records/ExpeditionMasterModel.h"
#include "network/player/GameBaseManager.h"

namespace CoreManager::Expedition {

// Where characters can be sent, and who is away.
class ExpeditionManager : public Application::GameBaseManager {
public:
    Engine::Ptr<const ExpeditionMasterModel> ExpeditionMaster;

    void Initialize() override;
    void LoadUserData() override;

    bool IsOffered() const; // there is somewhere to go
    bool IsAnyBack() const; // somebody waits with what they have found
};

} // namespace CoreManager::Expedition
