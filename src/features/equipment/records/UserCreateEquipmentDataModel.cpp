#include "features/equipment/records/UserCreateEquipmentDataModel.h"

#include "features/equipment/records/UserCreatingEquipmentModel.h"
#include "features/equipment/records/UserEquipmentRecipeModel.h"

namespace CoreManager::Equipment {

std::string UserCreateEquipmentDataModel::ObjectCd() const {
    return UserCreatingEquipment ? UserCreatingEquipment->ObjectCd : "";
}
std::string UserCreateEquipmentDataModel::RegisterDate() const {
    return UserCreatingEquipment ? UserCreatingEquipment->RegisterDate : "";
}
std::string UserCreateEquipmentDataModel::CreateCompleteDate() const {
    return UserCreatingEquipment ? UserCreatingEquipment->CreateCompleteDate : "";
}

int32_t UserCreateEquipmentDataModel::MasterId() const {
    if (UserEquipmentRecipe) return UserEquipmentRecipe->MasterId;
    return UserCreatingEquipment ? UserCreatingEquipment->MasterId : 0;
}

bool UserCreateEquipmentDataModel::IsCreated() const {
    return !IsRecipe() && UserCreatingEquipment->IsCreated();
}

} // namespace CoreManager::Equipment
