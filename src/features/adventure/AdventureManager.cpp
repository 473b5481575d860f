#include "features/adventure/AdventureManager.h"

namespace CoreManager::Adventure {
namespace {

const Core::Network::BaseDataService Service(Core::Network::ApiCategory::Adventure);

} // namespace

void AdventureManager::Initialize() {
    FinishWithoutMasterData();
}
void AdventureManager::LoadUserData() {
    LoadUserDataFrom(Service);
}

} // namespace CoreManager::Adventure
