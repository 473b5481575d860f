#include "features/battleContents/BattleContentsManager.h"

namespace CoreManager::BattleContents {

void BattleContentsManager::Initialize() {
    FinishWithoutMasterData();
}
void BattleContentsManager::LoadUserData() {
    FinishWithoutUserData();
}

} // namespace CoreManager::BattleContents
