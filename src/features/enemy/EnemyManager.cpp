#include "features/enemy/EnemyManager.h"

namespace CoreManager::Enemy {
namespace {

const Core::Network::BaseDataService Service(Core::Network::ApiCategory::Enemy);

} // namespace

void EnemyManager::Initialize() {
    LoadMasterData(Service, EnemyMaster);
}
void EnemyManager::LoadUserData() {
    FinishWithoutUserData();
}

} // namespace CoreManager::Enemy
