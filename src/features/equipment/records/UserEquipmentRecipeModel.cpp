#include "features/equipment/records/UserEquipmentRecipeModel.h"

#include "features/equipment/records/EquipmentMasterModel.h"

namespace CoreManager::Equipment {

RECORD(UserEquipmentRecipeModel, FIELD("masterId", MasterId));

int32_t UserEquipmentRecipeModel::EquipmentId() const {
    return EquipmentRecipeMaster->EquipmentId;
}

} // namespace CoreManager::Equipment
