#include "features/equipment/records/UserEquipmentRecipeModel.h"

namespace CoreManager::Equipment {

RECORD(UserEquipmentRecipeModel, FIELD("masterId", MasterId));

} // namespace CoreManager::Equipment
