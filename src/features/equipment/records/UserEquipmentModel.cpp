#include "features/equipment/records/UserEquipmentModel.h"

namespace CoreManager::Equipment {

RECORD(UserEquipmentModel, FIELD("objectCd", ObjectCd), FIELD("masterId", MasterId),
       FIELD("awakeningCount", AwakeningCount), FIELD("characterCd", CharacterCd),
       FIELD("position", Position), FIELD("isProtect", IsProtect), FIELD("registerDate", RegisterDate));

} // namespace CoreManager::Equipment
