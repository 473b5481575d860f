#include "features/equipment/records/UserCreatingEquipmentModel.h"

#include "framework/ServerTimer.h"

namespace CoreManager::Equipment {

RECORD(UserCreatingEquipmentModel, FIELD("objectCd", ObjectCd), FIELD("masterId", MasterId),
       FIELD("registerDate", RegisterDate), FIELD("createCompleteDate", CreateCompleteDate));

bool UserCreatingEquipmentModel::IsCreated() const {
    return Core::ServerTimer::Instance()->IsValidityDateTime(/*from=*/CreateCompleteDate, /*to=*/"");
}

} // namespace CoreManager::Equipment
