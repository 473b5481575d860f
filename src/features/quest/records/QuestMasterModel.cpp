#include "features/quest/records/QuestMasterModel.h"

namespace CoreManager::Quest {

RECORD(QuestMasterModel, FIELD("QuestCategory", QuestCategoryMasters),
       FIELD("QuestDifficulty", QuestDifficultyMasters), FIELD("QuestArea", QuestAreaMasters),
       FIELD("QuestMain", QuestMasters), FIELD("QuestEventAreaGroup", QuestEventAreaGroupMasters),
       FIELD("QuestAdv", QuestAdvMasters), FIELD("QuestDropBoost", QuestDropBoostMasters),
       FIELD("QuestDropBoostConditionGroup", QuestDropBoostConditionGroupMasters));

} // namespace CoreManager::Quest
