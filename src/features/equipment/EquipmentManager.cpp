#include "features/equipment/EquipmentManager.h"

#include "engine/Log.h"
#include "features/equipment/records/EquipmentCreateResultModel.h"
#include "features/equipment/records/UserEquipmentModel.h"
#include "framework/JsonUtils.h"
#include "network/services/ApiCategory.h"
#include "player/MasterLinks.h"
#include "records/MasterRows.h"

namespace CoreManager::Equipment {

namespace {

const Core::Network::BaseDataService Service(Core::Network::ApiCategory::Equipment);

} // namespace

void EquipmentManager::Initialize() {
    if (IsInitialized()) return Engine::Log::Debug("EquipmentManager is already initialized");
    LoadMasterData(Service, EquipmentMaster);
    Engine::Log::Debug("EquipmentManager GetMasterData");
}
void EquipmentManager::LoadUserData() {
    LoadUserDataFrom(Service);
}

Engine::Ptr<const EquipmentMainMasterModel>
EquipmentManager::GetEquipmentMainMaster(int32_t equipmentId) const {
    return Core::FirstRow(EquipmentMaster, &EquipmentMasterModel::EquipmentMainMasters,
                          [&](const auto& row) { return row.EquipmentId == equipmentId; });
}

Engine::Ptr<const EquipmentRecipeMasterModel> EquipmentManager::GetRecipe(int32_t recipeId) const {
    return Core::FirstRow(EquipmentMaster, &EquipmentMasterModel::EquipmentRecipeMasters,
                          [&](const auto& row) { return row.RecipeId == recipeId; });
}

Engine::Ptr<const EquipmentMainMasterModel>
EquipmentManager::GetRecipeEquipmentMainMaster(int32_t recipeId) const {
    const auto recipe = GetRecipe(recipeId);
    return recipe ? GetEquipmentMainMaster(recipe->EquipmentId) : nullptr;
}

Engine::Ptr<UserEquipmentModel> EquipmentManager::GetUserEquipment(const std::string& objectCd) const {
    for (const auto& equipment : Player().UserEquipments)
        if (equipment->ObjectCd == objectCd) return equipment;
    return nullptr;
}

void EquipmentManager::AddUserEquipments(const Engine::Json& reply) {
    const auto added = Core::JsonUtils::ParseJsonObjectToList<UserEquipmentModel>(reply["addEquipments"]);
    for (const auto& equipment : added) {
        if (GetUserEquipment(equipment->ObjectCd)) continue; // already added if the request was repeated
        Application::MasterLinks::Link(*equipment);
        Player().UserEquipments.push_back(equipment);
    }
}

void EquipmentManager::ChangeProtect(const std::string& equipmentCd, Callback callback) {
    Request(Service, "changeProtect", {{"equipmentCd", equipmentCd}}, std::move(callback));
}

void EquipmentManager::Sale(const Codes& materialCds, Callback callback) {
    Request(Service, "sale", {{"materials", materialCds}}, std::move(callback));
}

void EquipmentManager::Fortify(const std::string& equipmentCd, const Codes& materialCds, Callback callback) {
    Request(Service, "fortify", {{"equipmentCd", equipmentCd}, {"materials", materialCds}},
            std::move(callback));
}

void EquipmentManager::Create(int32_t recipeId, Callback callback) {
    Request(Service, "create", {{"recipeId", recipeId}}, std::move(callback));
}

void EquipmentManager::CreateComplete(const std::string& objectCd,
                                      std::function<void(const CreateResults&)> callback) {
    const auto passResults = [this, callback](const Engine::Json& reply) {
        const auto results =
            Core::JsonUtils::ParseJsonObjectToList<EquipmentCreateResultModel>(reply["createResults"]);
        for (const auto& result : results) result->UserEquipment = GetUserEquipment(result->EquipmentCd);
        if (callback) callback(results);
    };
    const Callback reloadPlayerData = [this, callback] {
        Service.GetUserData([this, callback](int32_t status, const Engine::Json& playerData) {
            UpdateUserData(status, playerData);
            if (callback) callback(/*results=*/{});
        });
    };
    // NotFoundCreatingEquipment: the piece was already collected on another device.
    Request(Service, "createComplete", {{"creatingEquipmentCds", objectCd}},
            OneOf({Status::NotFoundCreatingEquipment}), [=](int32_t status, const Engine::Json& reply) {
                if (status == Status::Success)
                    passResults(reply);
                else
                    reloadPlayerData();
            });
}

void EquipmentManager::CreateImmediateComplete(const std::string& objectCd, Callback callback) {
    Request(Service, "createImmediateComplete", {{"creatingEquipmentCds", objectCd}}, std::move(callback));
}

} // namespace CoreManager::Equipment
