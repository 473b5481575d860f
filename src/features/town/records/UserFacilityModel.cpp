#include "features/town/records/UserFacilityModel.h"

namespace CoreManager::Town {

RECORD(UserFacilityModel, FIELD("objectCd", ObjectCd), FIELD("x", X), FIELD("y", Y),
       FIELD("facilityId", FacilityId), FIELD("level", Level), FIELD("exp", Exp),
       FIELD("lastReceiveDate", LastReceiveDate));

} // namespace CoreManager::Town
