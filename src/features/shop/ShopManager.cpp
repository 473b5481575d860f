#include "features/shop/ShopManager.h"

namespace CoreManager::Shop {
namespace {

const Core::Network::BaseDataService Service(Core::Network::ApiCategory::Shop);

} // namespace

void ShopManager::Initialize() {
    LoadMasterData(Service, ShopMaster);
}
void ShopManager::LoadUserData() {
    LoadUserDataFrom(Service);
}

} // namespace CoreManager::Shop
