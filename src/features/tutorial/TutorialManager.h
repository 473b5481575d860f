#pragma once

#include "network/player/GameBaseManager.h"

namespace CoreManager::Tutorial {

// The first steps of a new player.
class TutorialManager : public Application::GameBaseManager {
public:
    void Initialize() override;
    void LoadUserData() override;
};

} // namespace CoreManager::Tutorial
