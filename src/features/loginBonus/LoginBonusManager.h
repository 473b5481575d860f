#pragma once

#include "features/loginBonus/records/LoginBonusModel.h"
#include "network/player/GameBaseManager.h"

namespace CoreManager::LoginBonus {

// What the player gets for coming back.
class LoginBonusManager : public Application::GameBaseManager {
public:
    Engine::Ptr<const LoginBonusMasterModel> LoginBonusMaster;
    PlayerModel::List<LoginBonusModel> LoginBonus; // the player's

    void Initialize() override;
    void LoadUserData() override;

    // The list under a reply's "loginBonus" takes the place of the old one.
    void SetLoginBonusData(const Engine::Json& loginBonuses);
};

} // namespace CoreManager::LoginBonus
