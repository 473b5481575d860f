#pragma once

#include "battle/records/BattleMasterModel.h"
#include "network/player/GameBaseManager.h"
#include "records/BattleTypeState.h"

namespace CoreManager::Battle {

// What holds in battles of each type.
class BattleManager : public Application::GameBaseManager {
public:
    Engine::Ptr<const BattleMasterModel> BattleMaster;

    void Initialize() override;
    void LoadUserData() override;

    // The rules of a battle type; missing when the master data has none.
    Engine::Ptr<const BattleConfigMasterModel> GetBattleConfig(Core::BattleTypeState battleTypeState) const;
};

} // namespace CoreManager::Battle
