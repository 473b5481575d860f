#include "features/battlePass/BattlePassManager.h"

namespace CoreManager::BattlePass {
namespace {

const Core::Network::BaseDataService Service(Core::Network::ApiCategory::BattlePass);

} // namespace

void BattlePassManager::Initialize() {
    LoadMasterData(Service, BattlePassMaster);
}
void BattlePassManager::LoadUserData() {
    FinishWithoutUserData();
}

} // namespace CoreManager::BattlePass
