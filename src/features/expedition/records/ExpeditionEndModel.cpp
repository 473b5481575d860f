#include "features/expedition/records/ExpeditionEndModel.h"

namespace CoreManager::Expedition {

RECORD(ExpeditionRewardModel, FIELD("itemKind", ItemKind), FIELD("masterId", MasterId),
       FIELD("count", Count));

RECORD(ExpeditionEndModel, FIELD("rewards", Rewards), FIELD("expeditionId", ExpeditionId));

} // namespace CoreManager::Expedition
