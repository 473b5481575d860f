#include "features/expedition/records/ExpeditionMasterModel.h"

namespace CoreManager::Expedition {

RECORD(ExpeditionMainMasterModel, FIELD("expedition_id", ExpeditionId), FIELD("title", Title),
       FIELD("description", Description), FIELD("open_quest_id", OpenQuestId), FIELD("cost_gold", CostGold),
       FIELD("need_time", NeedTime), FIELDS_1_TO_5("item_id_", ItemId), FIELDS_1_TO_5("item_kind_", ItemKind),
       FIELD("point_type", PointType), FIELD("local_position", LocalPosition));

RECORD(ExpeditionMasterModel, FIELD("ExpeditionMain", ExpeditionMainMasters));

} // namespace CoreManager::Expedition
