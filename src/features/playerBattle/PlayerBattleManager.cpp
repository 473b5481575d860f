#include "features/playerBattle/PlayerBattleManager.h"

namespace CoreManager::PlayerBattle {

void PlayerBattleManager::Initialize() {
    FinishWithoutMasterData();
}
void PlayerBattleManager::LoadUserData() {
    FinishWithoutUserData();
}

} // namespace CoreManager::PlayerBattle
