#include "features/equipment/records/EquipmentCreateResultModel.h"

namespace CoreManager::Equipment {

RECORD(EquipmentCreateResultModel, FIELD("equipmentCd", EquipmentCd), FIELD("isGreatSuccess", GreatSuccess));

} // namespace CoreManager::Equipment
