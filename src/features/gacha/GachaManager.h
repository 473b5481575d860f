#pragma once

#include "network/player/GameBaseManager.h"

namespace CoreManager::Gacha {

// Draws of new characters.
class GachaManager : public Application::GameBaseManager {
public:
    void Initialize() override;
    void LoadUserData() override;

    // Whether the player has a gacha that is open for a time of their own; 0 stands for any that is open now.
    bool IsOpenLimitedGacha(int32_t gachaId) const;
};

} // namespace CoreManager::Gacha
