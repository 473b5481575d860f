#include "features/enemy/EnemyManager.h"

#include "network/services/ApiCategory.h"
#include "records/MasterRows.h"

namespace CoreManager::Enemy {
namespace {

const Core::Network::BaseDataService Service(Core::Network::ApiCategory::Enemy);

} // namespace

void EnemyManager::Initialize() {
    LoadMasterData(Service, EnemyMaster);
}

Engine::Ptr<const Character::CharacterMainMasterModel> EnemyManager::GetEnemyBy(int32_t enemyId) const {
    return Core::FirstRow(EnemyMaster, &EnemyMasterModel::EnemyMainMasters,
                          [&](const auto& row) { return row.CharacterId == enemyId; });
}

} // namespace CoreManager::Enemy
