#include "features/gacha/GachaManager.h"

namespace CoreManager::Gacha {

void GachaManager::Initialize() {
    FinishWithoutMasterData();
}
void GachaManager::LoadUserData() {
    FinishWithoutUserData();
}

} // namespace CoreManager::Gacha
