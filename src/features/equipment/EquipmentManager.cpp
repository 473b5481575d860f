#include "features/equipment/EquipmentManager.h"

#include "features/equipment/records/UserEquipmentModel.h"
#include "framework/JsonUtils.h"
#include "network/player/MasterLinks.h"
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

Engine::Ptr<const EquipmentMainMasterModel>
EquipmentManager::GetRecipeEquipmentMainMaster(int32_t recipeId) const {
    const auto recipe = Core::FirstRow(EquipmentMaster, &EquipmentMasterModel::EquipmentRecipeMasters,
                                       [&](const auto& row) { return row.RecipeId == recipeId; });
    return recipe ? GetEquipmentMainMaster(recipe->EquipmentId) : nullptr;
}

void EquipmentManager::AddUserEquipments(const Engine::Json& reply) {
    const auto added = Core::JsonUtils::ParseJsonObjectToList<UserEquipmentModel>(reply["addEquipments"]);
    for (const auto& equipment : added) {
        Application::MasterLinks::Link(*equipment);
        Player().UserEquipments.push_back(equipment);
    }
}

} // namespace CoreManager::Equipment
