#pragma once

#include "network/player/GameBaseManager.h"

namespace CoreManager::Gacha {

// Draws of new characters.
class GachaManager : public Application::GameBaseManager {
public:
    void Initialize() override;
    void LoadUserData() override;
};

} // namespace CoreManager::Gacha
