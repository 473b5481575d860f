#include "features/equipment/EquipmentManager.h"

#include "records/MasterRows.h"

namespace CoreManager::Equipment {
namespace {

const Core::Network::BaseDataService Service(Core::Network::ApiCategory::Equipment);

} // namespace

void EquipmentManager::Initialize() {
    LoadMasterData(Service, EquipmentMaster);
}
void EquipmentManager::LoadUserData() {
    LoadUserDataFrom(Service);
}

Engine::Ptr<const EquipmentMainMasterModel>
EquipmentManager::GetEquipmentMainMaster(int32_t equipmentId) const {
    return Core::FirstRow(EquipmentMaster, &EquipmentMasterModel::EquipmentMainMasters,
                          [&](const auto& row) { return row.EquipmentId == equipmentId; });
}

} // namespace CoreManager::Equipment
