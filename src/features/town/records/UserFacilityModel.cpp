#include "features/town/records/UserFacilityModel.h"

#include "features/town/records/FacilityRows.h"

#include <cmath>

namespace CoreManager::Town {

RECORD(UserFacilityModel, FIELD("objectCd", ObjectCd), FIELD("x", X), FIELD("y", Y),
       FIELD("facilityId", FacilityId), FIELD("level", Level), FIELD("exp", Exp),
       FIELD("lastReceiveDate", LastReceiveDate));

int32_t UserFacilityModel::CurrentProduceAmount() const {
    if (!MainMaster || !LevelProduceMaster ||
        MainMaster->FacilityKind != static_cast<int32_t>(FacilityType::ProduceGold))
        return 0;
    const int32_t least = LevelProduceMaster->PerHourAmountMin, most = LevelProduceMaster->PerHourAmountMax;
    if (MainMaster->MaxLevel < 2) return most;
    const float step = static_cast<float>(most - least) / static_cast<float>(MainMaster->MaxLevel - 1);
    const float grown = step * static_cast<float>(std::min(Level, MainMaster->MaxLevel) - 1);
    return least + static_cast<int32_t>(std::ceil(grown));
}

} // namespace CoreManager::Town
