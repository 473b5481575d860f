#include "features/raid/RaidManager.h"

namespace CoreManager::Raid {

void RaidManager::Initialize() {
    FinishWithoutMasterData();
}
void RaidManager::LoadUserData() {
    FinishWithoutUserData();
}

} // namespace CoreManager::Raid
