#pragma once

#include "engine/Ptr.h"

#include <string>
#include <vector>

namespace CoreManager {
namespace Adventure {
struct UserAdventureModel;
}
namespace Character {
struct UserCharacterModel;
struct UserEquipSkillItemModel;
struct UserEquipSkillModel;
struct UserProficiencyModel;
} // namespace Character
namespace Deck {
struct UserDeckModel;
}
namespace Equipment {
struct UserCreatingEquipmentModel;
struct UserEquipmentModel;
struct UserEquipmentRecipeModel;
} // namespace Equipment
namespace Expedition {
struct UserExpeditionModel;
}
namespace Gacha {
struct UserGachaLimitModel;
}
namespace Item {
struct UserItemModel;
}
namespace Mission {
struct UserMissionModel;
}
namespace Present {
struct UserPresentModel;
}
namespace Shop {
struct UserExchangeHistoryModel;
struct UserPurchaseHistoryModel;
} // namespace Shop
namespace Town {
struct UserFacilityModel;
struct UserTownModel;
struct UserTownUnitModel;
} // namespace Town

namespace User {

struct UserBoostModel;
struct UserInfoModel;

// Everything the client knows about the player, as last reported by the server. Characters and proficiencies
// are updated in place; most other records are replaced by new objects.
struct PlayerModel {
    template <class Record> using List = std::vector<Engine::Ptr<Record>>;

    Engine::Ptr<UserInfoModel> UserInfo; // null until the login
    List<Item::UserItemModel> UserItems;
    List<Character::UserCharacterModel> UserCharacters;
    List<Character::UserEquipSkillModel> UserEquipSkills;
    List<Equipment::UserEquipmentModel> UserEquipments;
    List<Equipment::UserEquipmentRecipeModel> UserEquipmentRecipes;
    List<Equipment::UserCreatingEquipmentModel> UserCreatingEquipments;
    List<Character::UserProficiencyModel> UserProficiencies;
    List<Deck::UserDeckModel> UserDecks;
    Engine::Ptr<Town::UserTownModel> UserTown;
    List<Town::UserFacilityModel> UserFacilities;
    List<Town::UserTownUnitModel> UserTownUnits;
    List<Present::UserPresentModel> UserPresents;
    List<Shop::UserPurchaseHistoryModel> UserPurchaseHistories;
    List<Shop::UserExchangeHistoryModel> UserExchangeHistories;
    List<Mission::UserMissionModel> UserMissions;
    List<UserBoostModel> UserBoosts;
    List<Adventure::UserAdventureModel> UserAdventures;
    List<Expedition::UserExpeditionModel> UserExpeditions;
    List<Gacha::UserGachaLimitModel> UserGachaLimits;
    List<Character::UserEquipSkillItemModel> UserEquipSkillItems;

    bool IsFinishedTutorial() const;
    bool IsExpedingMember(const std::string& characterCd) const; // away on an expedition

    // The special skills in stock that this character can still learn.
    List<Character::UserEquipSkillItemModel>
    GetEnableEquipSkillModels(const Character::UserCharacterModel& characterModel) const;
};

} // namespace User
} // namespace CoreManager
