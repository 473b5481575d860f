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

// Somebody or something that a draw can bring.
struct GachaLineupItemModel {
    enum class GachaLineupItemType : int32_t { INVALID = 0, CHARACTER = 1, EQUIPMENT = 2, ITEM = 3 };

    int32_t ItemKind{}; // a Core::ItemType
    int32_t ItemId{};
    int32_t LineupType{};   // 1: comes more often than usual, 2: comes nowhere else
    std::string LineupRate; // in percent

    // One of them is there, by the kind.
    Engine::Ptr<const Character::CharacterMainMasterModel> CharacterMainMaster;
    Engine::Ptr<const Equipment::EquipmentMainMasterModel> EquipmentMainMaster;
    Engine::Ptr<const Item::ItemMainMasterModel> ItemMainMaster;

    GachaLineupItemType LineupItemType() const;
    ::Core::Rarity Rarity() const; // NON for what nobody knows

    static const Engine::RecordType Type;
};

// What a gacha can bring, and how likely.
struct GachaLineupModel {
    std::vector<Engine::Ptr<GachaLineupItemModel>> lineupItems;

    int32_t GachaId{};
    std::string Explain;
    std::string Caution;
    int32_t Rate1{}; // of one star, in thousandths
    int32_t Rate2{};
    int32_t Rate3{};
    int32_t Rate4{};
    int32_t Rate5{};
    int32_t Rate6{};

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Gacha
