#pragma once

#include "network/player/GameBaseManager.h"

namespace CoreManager::BattleContents {

// The areas of the arena.
class BattleContentsManager : public Application::GameBaseManager {
public:
    void Initialize() override;
    void LoadUserData() override;
};

} // namespace CoreManager::BattleContents
