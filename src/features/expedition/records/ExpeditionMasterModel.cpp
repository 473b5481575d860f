#include "features/expedition/records/ExpeditionMasterModel.h"

#include "engine/text/IntegerList.h"

namespace CoreManager::Expedition {

RECORD(ExpeditionMainMasterModel, FIELD("expedition_id", ExpeditionId), FIELD("title", Title),
       FIELD("description", Description), FIELD("open_quest_id", OpenQuestId), FIELD("cost_gold", CostGold),
       FIELD("need_time", NeedTime), FIELD_AT("item_id_1", ItemId, 0), FIELD_AT("item_kind_1", ItemKind, 0),
       FIELD_AT("item_id_2", ItemId, 1), FIELD_AT("item_kind_2", ItemKind, 1),
       FIELD_AT("item_id_3", ItemId, 2), FIELD_AT("item_kind_3", ItemKind, 2),
       FIELD_AT("item_id_4", ItemId, 3), FIELD_AT("item_kind_4", ItemKind, 3),
       FIELD_AT("item_id_5", ItemId, 4), FIELD_AT("item_kind_5", ItemKind, 4), FIELD("point_type", PointType),
       FIELD("local_position", LocalPosition));

std::optional<Engine::Vector2> ExpeditionMainMasterModel::Position() const {
    const std::vector<int32_t> numbers = Engine::IntegersIn(LocalPosition, ':');
    if (numbers.size() != 2) return {};
    return Engine::Vector2{static_cast<float>(numbers[0]), static_cast<float>(numbers[1])};
}

RECORD(ExpeditionMasterModel, FIELD("ExpeditionMain", ExpeditionMainMasters));

} // namespace CoreManager::Expedition
