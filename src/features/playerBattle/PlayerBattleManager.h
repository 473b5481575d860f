#pragma once

#include "network/player/GameBaseManager.h"

namespace CoreManager::PlayerBattle {

// Battles against other players' decks.
class PlayerBattleManager : public Application::GameBaseManager {
public:
    void Initialize() override;
    void LoadUserData() override;
};

} // namespace CoreManager::PlayerBattle
