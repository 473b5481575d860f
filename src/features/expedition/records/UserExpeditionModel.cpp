#include "features/expedition/records/UserExpeditionModel.h"

namespace CoreManager::Expedition {

RECORD(UserExpeditionModel, FIELD("expeditionId", ExpeditionId), FIELD("deckCharacterCds", DeckCharacterCds),
       FIELD("startDate", StartDate), FIELD("endDate", EndDate));

} // namespace CoreManager::Expedition
