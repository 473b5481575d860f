#include "features/battle/BattleManager.h"

#include "records/MasterRows.h"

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

Engine::Ptr<const BattleConfigMasterModel>
BattleManager::GetBattleConfig(Core::BattleTypeState battleTypeState) const {
    const auto type = static_cast<double>(battleTypeState);
    return Core::FirstRow(BattleMaster, &BattleMasterModel::BattleConfigMasters,
                          [&](const auto& row) { return row.BattleConfigType == type; });
}

} // namespace CoreManager::Battle
