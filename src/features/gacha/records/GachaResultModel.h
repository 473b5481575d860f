#pragma once

#include "engine/data/Field.h"
#include "records/ItemType.h"
#include "records/Rarity.h"

namespace CoreManager::Character {
struct UserCharacterModel;
}
namespace CoreManager::Equipment {
struct EquipmentMainMasterModel;
}
namespace CoreManager::Item {
struct ItemMainMasterModel;
}

namespace CoreManager::Gacha {

enum class GachaResultStatus : int32_t {
    NONE = 0,
    NEW = 1,          // a character that the player did not have
    EXCEED_LIMIT = 2, // one that he had: it breaks a limit of it
};

// What comes with a draw besides its cards.
struct GachaRewardModel {
    int32_t ItemId{};
    Core::ItemType ItemKind{};
    int32_t Count{};

    static const Engine::RecordType Type;
};

// A card of a draw: a character, an equipment or an item.
struct GachaResultModel {
    int32_t ItemKind{}; // a Core::ItemType
    int32_t ItemId{};
    int32_t Amount{};
    std::string ObjectCd; // of the character that the card became
    GachaResultStatus Status{};
    int32_t ExceedLimitCount{}; // of that character, after the draw
    int32_t BeforeExSkillLevel{};
    int32_t AfterExSkillLevel{};

    // One of them is there, by the card's kind.
    Engine::Ptr<Character::UserCharacterModel> UserCharacter;
    Engine::Ptr<const Equipment::EquipmentMainMasterModel> EquipmentMainMaster;
    Engine::Ptr<const Item::ItemMainMasterModel> ItemMainMaster;
    Engine::Ptr<GachaRewardModel> Reward;

    ::Core::Rarity Rarity() const; // NON for a card of nothing

    static const Engine::RecordType Type;
};

struct GachaUtils {
    // A character that came by another way, as a card to show.
    static Engine::Ptr<GachaResultModel>
    CreateGachaResultData(const Engine::Ptr<Character::UserCharacterModel>& item, int32_t beforeExSkillLv,
                          GachaResultStatus status);
};

} // namespace CoreManager::Gacha
