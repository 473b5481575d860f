#include "features/present/PresentManager.h"

namespace CoreManager::Present {
namespace {

const Core::Network::BaseDataService Service(Core::Network::ApiCategory::Present);

} // namespace

void PresentManager::Initialize() {
    LoadMasterData(Service, PresentMaster);
}
void PresentManager::LoadUserData() {
    LoadUserDataFrom(Service);
}

} // namespace CoreManager::Present
