#include "features/battle/BattleManager.h"

namespace CoreManager::Battle {
namespace {

const Core::Network::BaseDataService Service(Core::Network::ApiCategory::Battle);

} // namespace

void BattleManager::Initialize() {
    LoadMasterData(Service, BattleMaster);
}
void BattleManager::LoadUserData() {
    FinishWithoutUserData();
}

} // namespace CoreManager::Battle
