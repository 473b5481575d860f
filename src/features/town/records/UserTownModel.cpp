#include "features/town/records/UserTownModel.h"

namespace CoreManager::Town {

RECORD(UserTownModel, FIELD("population", Population), FIELD("populationLevel", PopulationLevel),
       FIELD("townLevel", TownLevel), FIELD("lastModifyDate", LastModifyDate));

} // namespace CoreManager::Town
