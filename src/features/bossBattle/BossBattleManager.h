#pragma once

#include "network/player/GameBaseManager.h"

namespace CoreManager::BossBattle {

// Battles against event bosses.
class BossBattleManager : public Application::GameBaseManager {
public:
    void Initialize() override;
    void LoadUserData() override;
};

} // namespace CoreManager::BossBattle
