#pragma once

#include "network/player/GameBaseManager.h"

namespace CoreManager::Advertising {

// Rewards for watched videos.
class AdvertisingManager : public Application::GameBaseManager {
public:
    void Initialize() override;
    void LoadUserData() override;
};

} // namespace CoreManager::Advertising
