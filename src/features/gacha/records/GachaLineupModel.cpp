#include "features/gacha/records/GachaLineupModel.h"

#include "features/character/records/CharacterMainMasterModel.h"
#include "features/equipment/records/EquipmentMasterModel.h"
#include "features/item/records/ItemMasterModel.h"

namespace CoreManager::Gacha {

RECORD(GachaLineupItemModel, FIELD("itemKind", ItemKind), FIELD("itemId", ItemId),
       FIELD("lineupType", LineupType), FIELD("lineupRate", LineupRate));

RECORD(GachaLineupModel, FIELD("gachaId", GachaId), FIELD("explain", Explain), FIELD("caution", Caution),
       FIELD("rate1", Rate1), FIELD("rate2", Rate2), FIELD("rate3", Rate3), FIELD("rate4", Rate4),
       FIELD("rate5", Rate5), FIELD("rate6", Rate6));

GachaLineupItemModel::GachaLineupItemType GachaLineupItemModel::LineupItemType() const {
    if (CharacterMainMaster) return GachaLineupItemType::CHARACTER;
    if (EquipmentMainMaster) return GachaLineupItemType::EQUIPMENT;
    return ItemMainMaster ? GachaLineupItemType::ITEM : GachaLineupItemType::INVALID;
}

Core::Rarity GachaLineupItemModel::Rarity() const {
    if (CharacterMainMaster) return CharacterMainMaster->Rarity;
    if (EquipmentMainMaster) return static_cast<Core::Rarity>(EquipmentMainMaster->EquipmentRarity);
    return ItemMainMaster ? ItemMainMaster->Rarity : Core::Rarity::NON;
}

} // namespace CoreManager::Gacha
