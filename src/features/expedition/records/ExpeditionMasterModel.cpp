#include "features/expedition/records/ExpeditionMasterModel.h"

#include "engine/text/Integer.h"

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
    const std::string_view text = LocalPosition;
    const size_t colon = std::min(text.find(':'), text.size());
    const auto x = Engine::ReadInteger<int32_t>(text.substr(0, colon));
    const auto y = Engine::ReadInteger<int32_t>(text.substr(std::min(colon + 1, text.size())));
    if (!x || !y) return {};
    return Engine::Vector2{static_cast<float>(*x), static_cast<float>(*y)};
}

RECORD(ExpeditionMasterModel, FIELD("ExpeditionMain", ExpeditionMainMasters));

} // namespace CoreManager::Expedition
