#pragma once

#include "engine/Ptr.h"
#include "records/ItemType.h"

#include <string>

namespace CoreManager::Character {
struct CharacterMainMasterModel;
struct UserCharacterModel;
} // namespace CoreManager::Character
namespace CoreManager::Equipment {
struct EquipmentMainMasterModel;
struct UserEquipmentModel;
} // namespace CoreManager::Equipment
namespace CoreManager::Item {
struct ItemMainMasterModel;
struct UserItemModel;
} // namespace CoreManager::Item

namespace Gui {

// A reward, an offer or a possession: an item, a character or a piece of equipment, with its count. The type
// decides which of the three master rows is set.
struct CommonItemModel {
    using Item = Engine::Ptr<const CoreManager::Item::ItemMainMasterModel>;
    using Character = Engine::Ptr<const CoreManager::Character::CharacterMainMasterModel>;
    using Equipment = Engine::Ptr<const CoreManager::Equipment::EquipmentMainMasterModel>;

    ::Core::ItemType ItemType{};
    int32_t MasterId{};
    int32_t Count{};
    Item ItemMaster;
    Character CharacterMaster;
    Equipment EquipmentMaster;

    CommonItemModel() = default;
    CommonItemModel(const Item& item, int32_t count);
    CommonItemModel(const Character& character, int32_t count);
    CommonItemModel(const Equipment& equipment, int32_t count);
    explicit CommonItemModel(const CoreManager::Item::UserItemModel& stack);
    explicit CommonItemModel(const CoreManager::Character::UserCharacterModel& character);
    explicit CommonItemModel(const CoreManager::Equipment::UserEquipmentModel& equipment);
    // By the type and id that rewards, prices and presents use. No row is set if the master data has none.
    CommonItemModel(::Core::ItemType itemType, int32_t masterId, int32_t count);

    std::string Name() const;      // empty without a row
    std::string ShortName() const; // for a character, without the title
    std::string Description() const;
};

} // namespace Gui
