#include "features/equipment/EquipmentManager.h"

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

} // namespace CoreManager::Equipment
