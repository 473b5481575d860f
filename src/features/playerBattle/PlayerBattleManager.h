#pragma once

#include "features/playerBattle/records/PlayerBattleDataModel.h"
#include "network/player/GameBaseManager.h"

namespace CoreManager::PlayerBattle {

// Battles against other players' decks.
class PlayerBattleManager : public Application::GameBaseManager {
public:
    void Initialize() override;
    void LoadUserData() override;

    // The first event of that type; empty when there is none.
    Engine::Ptr<const PlayerBattleDataModel> GetPlayerBattleData(PlayerBattleType type) const;

    std::vector<Engine::Ptr<PlayerBattleDataModel>> PlayerBattleDatas; // none until the arena opens
};

} // namespace CoreManager::PlayerBattle
