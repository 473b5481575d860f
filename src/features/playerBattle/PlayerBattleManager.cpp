#include "features/playerBattle/PlayerBattleManager.h"

namespace CoreManager::PlayerBattle {

void PlayerBattleManager::Initialize() {
    FinishWithoutMasterData();
}
void PlayerBattleManager::LoadUserData() {
    FinishWithoutUserData();
}

Engine::Ptr<const PlayerBattleDataModel>
PlayerBattleManager::GetPlayerBattleData(PlayerBattleType type) const {
    for (const auto& data : PlayerBattleDatas)
        if (data->PlayerBattleSetting.Type == type) return data;
    return nullptr;
}

} // namespace CoreManager::PlayerBattle
