#include "features/equipment/records/UserCreatingEquipmentModel.h"

namespace CoreManager::Equipment {

RECORD(UserCreatingEquipmentModel, FIELD("objectCd", ObjectCd), FIELD("masterId", MasterId),
       FIELD("registerDate", RegisterDate), FIELD("createCompleteDate", CreateCompleteDate));

} // namespace CoreManager::Equipment
