#include "features/expedition/ExpeditionManager.h"

namespace CoreManager::Expedition {
namespace {

const Core::Network::BaseDataService Service(Core::Network::ApiCategory::Expedition);

} // namespace

void ExpeditionManager::Initialize() {
    LoadMasterData(Service, ExpeditionMaster);
}
void ExpeditionManager::LoadUserData() {
    LoadUserDataFrom(Service);
}

} // namespace CoreManager::Expedition
