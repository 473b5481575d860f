#include "battle/session/CharacterStorage.h"

#include "battle/records/BattleReinforcementUserModel.h"
#include "features/character/records/CharacterMainMasterModel.h"
#include "features/deck/DeckModel.h"
#include "features/deck/records/UserDeckModel.h"
#include "features/playerBattle/records/PlayerBattleUserModel.h"
#include "player/UserManager.h"

#include <algorithm>

namespace Gui::Battle {

using Engine::MakePtr;
using Engine::Ptr;

Ptr<BattleDeckModel> CharacterStorage::CreateMainDeckModel(const CoreManager::Deck::DeckModel& deckModel) {
    const auto& player = CoreManager::User::Player();
    auto deck = MakePtr<BattleDeckModel>();
    for (const auto& member : deckModel.DeckCharacters) {
        if (!member->Character) continue; // no longer owned
        member->Character->SetCharacterSpSkillAbility(player.UserEquipSkills);
        deck->SetDeckDataModel({member->Position, member->Character, player.UserInfo->UserName});
    }
    return deck;
}

Ptr<BattleDeckModel> CharacterStorage::CreateSupDeckModel(const ReinforcementUsers& reinforcementUsers) {
    auto deck = MakePtr<BattleDeckModel>();
    int32_t index = 0;
    for (const auto& user : reinforcementUsers) {
        user->Character->EquipSkills = user->EquipSkills;
        user->Character->SetCharacterSpSkillAbility();
        deck->SetDeckDataModel({index++, user->Character, user->UserName});
    }
    return deck;
}

std::vector<Ptr<CoreManager::Friend::FriendModel>>
CharacterStorage::CreateFriend(const ReinforcementUsers& reinforcementUsers) {
    return {reinforcementUsers.begin(), reinforcementUsers.end()};
}

Ptr<BattleDeckModel>
CharacterStorage::CreatePVPDeckModel(const CoreManager::PlayerBattle::PlayerBattleUserModel& user) {
    auto deck = MakePtr<BattleDeckModel>();
    for (const auto& row : user.Decks) {
        const auto found = std::ranges::find_if(user.Characters, [&](const auto& character) {
            return character && character->ObjectCd == row->CharacterCd;
        });
        if (found == user.Characters.end()) continue;
        const auto& character = *found;
        character->Equipments = user.Equipments;
        character->Proficiencies = user.Proficiencies;
        character->EquipSkills = user.EquipSkills;
        character->Facilities = user.Facilities;
        character->SetCharacterSpSkillAbility();
        // The character's name stands in for the player's.
        const auto& main = character->MainMaster;
        deck->SetDeckDataModel({row->Position, character, main ? main->CharacterName : std::string()});
    }
    return deck;
}

} // namespace Gui::Battle
