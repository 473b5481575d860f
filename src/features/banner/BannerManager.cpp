#include "features/banner/BannerManager.h"

namespace CoreManager::Banner {
namespace {

const Core::Network::BaseDataService Service(Core::Network::ApiCategory::Banner);

} // namespace

void BannerManager::Initialize() {
    LoadMasterData(Service, BannerMaster);
}
void BannerManager::LoadUserData() {
    FinishWithoutUserData();
}

} // namespace CoreManager::Banner
