#pragma once

#include "engine/data/Field.h"
#include "records/Rarity.h"

namespace CoreManager::Character {
struct CharacterMainMasterModel;
}
namespace CoreManager::Equipment {
struct EquipmentMainMasterModel;
}
namespace CoreManager::Item {
struct ItemMainMasterModel;
}

namespace CoreManager::Gacha {

// A character, equipment or item that can be drawn.
struct GachaLineupItemModel {
    enum class GachaLineupItemType : int32_t { INVALID = 0, CHARACTER = 1, EQUIPMENT = 2, ITEM = 3 };

    int32_t ItemKind{}; // a Core::ItemType
    int32_t ItemId{};
    int32_t LineupType{};   // 1: more likely than usual, 2: only available here
    std::string LineupRate; // in percent

    // Only the one for this kind is set.
    Engine::Ptr<const Character::CharacterMainMasterModel> CharacterMainMaster;
    Engine::Ptr<const Equipment::EquipmentMainMasterModel> EquipmentMainMaster;
    Engine::Ptr<const Item::ItemMainMasterModel> ItemMainMaster;

    GachaLineupItemType LineupItemType() const;
    ::Core::Rarity Rarity() const; // NON if unknown

    static const Engine::RecordType Type;
};

// What can be drawn from a gacha, and how likely.
struct GachaLineupModel {
    std::vector<Engine::Ptr<GachaLineupItemModel>> lineupItems;

    int32_t GachaId{};
    std::string Explain;
    std::string Caution;
    int32_t Rate1{}; // for one star, in thousandths
    int32_t Rate2{};
    int32_t Rate3{};
    int32_t Rate4{};
    int32_t Rate5{};
    int32_t Rate6{};

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Gacha
