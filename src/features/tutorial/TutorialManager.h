#pragma once

#include "network/player/GameBaseManager.h"

namespace CoreManager::Tutorial {

// The first steps of a new player.
class TutorialManager : public Application::GameBaseManager {
public:
    bool IsInternalBundleState = true; // the step at hand plays from what ships with the program

    void Initialize() override;
    void LoadUserData() override;
};

} // namespace CoreManager::Tutorial
