#pragma once

#include "features/battlePass/records/BattlePassMasterModel.h"
#include "network/player/GameBaseManager.h"

namespace CoreManager::BattlePass {

// The battle pass and its rewards.
class BattlePassManager : public Application::GameBaseManager {
public:
    Engine::Ptr<const BattlePassMasterModel> BattlePassMaster;

    void Initialize() override;
    void LoadUserData() override;

    int32_t GetMoveableBattlePassId() const; // that can be entered now; 0 without one
};

} // namespace CoreManager::BattlePass
