#include "features/gacha/records/UserGachaLimitModel.h"

namespace CoreManager::Gacha {

RECORD(UserGachaLimitModel, FIELD("gachaId", GachaId), FIELD("startDate", StartDate),
       FIELD("endDate", EndDate));

} // namespace CoreManager::Gacha
