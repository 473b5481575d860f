#include "features/vote/records/VoteSummaryModel.h"

namespace CoreManager::Vote {

RECORD(VoteSummaryModel, FIELD("characterId", CharacterId), FIELD("count", Count));

} // namespace CoreManager::Vote
