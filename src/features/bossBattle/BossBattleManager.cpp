#include "features/bossBattle/BossBattleManager.h"

namespace CoreManager::BossBattle {

void BossBattleManager::Initialize() {
    FinishWithoutMasterData();
}
void BossBattleManager::LoadUserData() {
    FinishWithoutUserData();
}

} // namespace CoreManager::BossBattle
