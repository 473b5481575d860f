#pragma once

#include "features/loginBonus/records/LoginBonusMasterModel.h"
#include "network/player/GameBaseManager.h"

namespace CoreManager::LoginBonus {

// What the player gets for coming back.
class LoginBonusManager : public Application::GameBaseManager {
public:
    Engine::Ptr<const LoginBonusMasterModel> LoginBonusMaster;

    void Initialize() override;
    void LoadUserData() override;
};

} // namespace CoreManager::LoginBonus
