#include "features/advertising/AdvertisingManager.h"

namespace CoreManager::Advertising {

void AdvertisingManager::Initialize() {
    FinishWithoutMasterData();
}
void AdvertisingManager::LoadUserData() {
    FinishWithoutUserData();
}

} // namespace CoreManager::Advertising
