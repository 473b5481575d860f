#pragma once

#include "network/player/GameBaseManager.h"

namespace CoreManager::Raid {

// Raids, whose master data comes with their replies.
class RaidManager : public Application::GameBaseManager {
public:
    void Initialize() override;
    void LoadUserData() override;
};

} // namespace CoreManager::Raid
