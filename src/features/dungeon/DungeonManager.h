#pragma once

#include "network/player/GameBaseManager.h"

namespace CoreManager::Dungeon {

// The labyrinth.
class DungeonManager : public Application::GameBaseManager {
public:
    void Initialize() override;
    void LoadUserData() override;
};

} // namespace CoreManager::Dungeon
