#include "features/tips/TipsManager.h"

namespace CoreManager::Tips {
namespace {

const Core::Network::BaseDataService Service(Core::Network::ApiCategory::Tips);

} // namespace

void TipsManager::Initialize() {
    LoadMasterData(Service, TipsMaster);
}
void TipsManager::LoadUserData() {
    FinishWithoutUserData();
}

} // namespace CoreManager::Tips
