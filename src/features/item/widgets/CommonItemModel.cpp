#include "features/item/widgets/CommonItemModel.h"

#include "features/character/CharacterManager.h"
#include "features/character/records/CharacterMainMasterModel.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/equipment/EquipmentManager.h"
#include "features/equipment/records/EquipmentMasterModel.h"
#include "features/equipment/records/UserEquipmentModel.h"
#include "features/item/ItemManager.h"
#include "features/item/records/UserItemModel.h"
#include "framework/LibraryManager.h"

namespace Gui {

using Kind = Core::ItemType;

CommonItemModel::CommonItemModel(const Item& item, int32_t count)
    : ItemType(item->ItemKind), MasterId(item->ItemId), Count(count), ItemMaster(item) {}

CommonItemModel::CommonItemModel(const Character& character, int32_t count)
    : ItemType(Kind::Character), MasterId(character->CharacterId), Count(count), CharacterMaster(character) {}

CommonItemModel::CommonItemModel(const Equipment& equipment, int32_t count)
    : ItemType(Kind::Equipment), MasterId(equipment->EquipmentId), Count(count), EquipmentMaster(equipment) {}

CommonItemModel::CommonItemModel(const CoreManager::Item::UserItemModel& stack)
    : ItemType(stack.MainMaster ? stack.MainMaster->ItemKind : Kind::INVALID), MasterId(stack.ItemId),
      Count(stack.Count), ItemMaster(stack.MainMaster) {}

CommonItemModel::CommonItemModel(const CoreManager::Character::UserCharacterModel& character)
    : ItemType(Kind::Character), MasterId(character.MasterId), Count(1),
      CharacterMaster(character.MainMaster) {}

CommonItemModel::CommonItemModel(const CoreManager::Equipment::UserEquipmentModel& equipment)
    : ItemType(Kind::Equipment), MasterId(equipment.MasterId), Count(1),
      EquipmentMaster(equipment.MainMaster) {}

CommonItemModel::CommonItemModel(::Core::ItemType itemType, int32_t masterId, int32_t count)
    : ItemType(itemType), MasterId(masterId), Count(count) {
    if (itemType == Kind::Character)
        CharacterMaster =
            Core::Library<CoreManager::Character::CharacterManager>()->GetCharacterMasterModel(masterId);
    else if (itemType == Kind::Equipment)
        EquipmentMaster =
            Core::Library<CoreManager::Equipment::EquipmentManager>()->GetEquipmentMainMaster(masterId);
    else
        ItemMaster = Core::Library<CoreManager::Item::ItemManager>()->GetItemMaster(masterId);
}

std::string CommonItemModel::Name() const {
    if (CharacterMaster) return CharacterMaster->Nickname + CharacterMaster->CharacterName;
    if (EquipmentMaster) return EquipmentMaster->EquipmentName;
    return ItemMaster ? ItemMaster->ItemName : "";
}

std::string CommonItemModel::ShortName() const {
    return CharacterMaster ? CharacterMaster->CharacterName : Name();
}

std::string CommonItemModel::Description() const {
    if (CharacterMaster) return CharacterMaster->CharacterText;
    if (EquipmentMaster) return EquipmentMaster->EquipmentText;
    return ItemMaster ? ItemMaster->ItemText : "";
}

} // namespace Gui
