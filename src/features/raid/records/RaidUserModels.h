#pragma once

#include "features/character/records/ReinforcementUserCharacterModel.h"
#include "features/deck/DeckModel.h"

namespace CoreManager::Deck {
struct UserDeckModel;
}

namespace CoreManager::Raid {

// A player in the ranking of a whole raid.
struct RaidTotalRankingViewModel {
    template <class Record> using List = std::vector<Engine::Ptr<Record>>;

    std::string UserCd;
    std::string UserName;
    int32_t Level{};
    std::string TotalDamagePt; // as sent by the server
    int32_t LeaderCharacterId{};
    List<Character::PlayerBattleUserCharacterModel> Characters;
};

// Another player's deck, with everything that its strength depends on.
struct RaidUserDetailModel {
    template <class Record> using List = std::vector<Engine::Ptr<Record>>;

    Engine::Ptr<CoreManager::Deck::DeckModel> Deck;
    List<Equipment::UserEquipmentModel> UserEquipments;
    List<Character::UserProficiencyModel> UserProficiencies;
    List<Character::UserEquipSkillModel> UserEquipSkills;
    List<Town::UserFacilityModel> UserFacilities;
};

} // namespace CoreManager::Raid
