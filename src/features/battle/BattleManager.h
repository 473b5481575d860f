#pragma once

#include "battle/records/BattleMasterModel.h"
#include "network/player/GameBaseManager.h"

namespace CoreManager::Battle {

// What holds in battles of each type.
class BattleManager : public Application::GameBaseManager {
public:
    Engine::Ptr<const BattleMasterModel> BattleMaster;

    void Initialize() override;
    void LoadUserData() override;
};

} // namespace CoreManager::Battle
