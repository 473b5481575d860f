#pragma once

#include "network/player/GameBaseManager.h"

namespace CoreManager::Adventure {

// The stories that wait for the player.
class AdventureManager : public Application::GameBaseManager {
public:
    void Initialize() override;
    void LoadUserData() override;
};

} // namespace CoreManager::Adventure
