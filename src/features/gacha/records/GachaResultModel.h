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
    NEW = 1,          // a character new to the player
    EXCEED_LIMIT = 2, // a duplicate, which becomes a limit break
};

// A bonus on top of a draw's cards.
struct GachaRewardModel {
    int32_t ItemId{};
    Core::ItemType ItemKind{};
    int32_t Count{};

    static const Engine::RecordType Type;
};

// A card of a draw: a character, a piece of equipment or an item.
struct GachaResultModel {
    int32_t ItemKind{}; // a Core::ItemType
    int32_t ItemId{};
    int32_t Amount{};
    std::string ObjectCd; // code of the character received
    GachaResultStatus Status{};
    int32_t ExceedLimitCount{}; // the character's limit breaks after the draw
    int32_t BeforeExSkillLevel{};
    int32_t AfterExSkillLevel{};

    // Only the one for the card's kind is set.
    Engine::Ptr<Character::UserCharacterModel> UserCharacter;
    Engine::Ptr<const Equipment::EquipmentMainMasterModel> EquipmentMainMaster;
    Engine::Ptr<const Item::ItemMainMasterModel> ItemMainMaster;
    Engine::Ptr<GachaRewardModel> Reward;

    ::Core::Rarity Rarity() const; // NON if unknown

    static const Engine::RecordType Type;
};

struct GachaUtils {
    // Makes a card to present a character that wasn't drawn.
    static Engine::Ptr<GachaResultModel>
    CreateGachaResultData(const Engine::Ptr<Character::UserCharacterModel>& item, int32_t beforeExSkillLv,
                          GachaResultStatus status);
};

} // namespace CoreManager::Gacha
