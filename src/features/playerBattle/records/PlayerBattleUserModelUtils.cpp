#include "features/playerBattle/records/PlayerBattleUserModelUtils.h"

#include "features/character/records/UserEquipSkillModel.h"
#include "features/character/records/UserProficiencyModel.h"
#include "features/deck/DeckModel.h"
#include "features/deck/records/UserDeckModel.h"
#include "features/equipment/records/UserEquipmentModel.h"
#include "features/playerBattle/records/PlayerBattleUserModel.h"
#include "features/town/records/UserFacilityModel.h"
#include "framework/JsonUtils.h"
#include "player/MasterLinks.h"
#include "player/PlayerReply.h"
#include "player/UserManager.h"

#include <algorithm>
#include <set>

namespace CoreManager::PlayerBattle {

using Application::MasterLinks;
using Engine::MakePtr;
using Engine::Ptr;

namespace {

// Joins the records as text, so that a change of any field or of the order makes a difference.
template <class List> std::string TextOf(const List& records) {
    std::string text;
    for (const auto& record : records) text += record->ToString() + ",";
    return text;
}

template <class List, class Fits> List Keep(List records, Fits fits) {
    std::erase_if(records, [&](const auto& record) { return !fits(*record); });
    return records;
}

template <class List> List ById(List characters) {
    std::ranges::stable_sort(characters, {}, [](const auto& character) { return character->MasterId; });
    return characters;
}

} // namespace

Ptr<PlayerBattleUserModel> PlayerBattleUserModelUtils::CreatePlayerBattleUserModel(const Engine::Json& data) {
    const auto user = Core::JsonUtils::ParseJsonObject<PlayerBattleUserModel>(data);
    std::ranges::stable_sort(user->Decks, {}, [](const auto& row) { return row->Position; });

    // Rebuilds both lists, so that each row of the deck has its character at the same place.
    const auto allCharacters = std::exchange(user->Characters, {});
    const auto allRows = std::exchange(user->Decks, {});
    for (const auto& row : allRows) {
        const auto found = std::ranges::find(allCharacters, row->CharacterCd,
                                             [](const auto& character) { return character->ObjectCd; });
        if (found == allCharacters.end()) continue;
        user->Characters.push_back(*found);
        user->Decks.push_back(row);
    }
    SetupPlayerBattleUser(*user);
    return user;
}

void PlayerBattleUserModelUtils::SetupPlayerBattleUser(PlayerBattleUserModel& user) {
    // The same characters, in the type that the functions below take.
    const std::vector<Ptr<Character::UserCharacterModel>> characters(user.Characters.begin(),
                                                                     user.Characters.end());
    for (const auto& character : characters) MasterLinks::Link(*character);
    const Application::CharactersByCode owners(characters);
    owners.LinkAndAssign(user.Equipments);
    owners.LinkAndAssign(user.Proficiencies);
    for (const auto& equipSkill : user.EquipSkills) MasterLinks::Link(*equipSkill);
    for (const auto& facility : user.Facilities) MasterLinks::Link(*facility);
    for (const auto& character : user.Characters) {
        const auto isOwn = [&](const auto& record) { return record.CharacterCd == character->ObjectCd; };
        character->Equipments = Keep(user.Equipments, isOwn);
        character->Proficiencies = Keep(user.Proficiencies, isOwn);
        character->EquipSkills = Keep(user.EquipSkills, isOwn);
        character->Facilities = user.Facilities;
    }
}

Ptr<Deck::DeckModel> PlayerBattleUserModelUtils::GetDeck(const User& model) {
    if (!model || model->Decks.empty()) return nullptr;
    Deck::DeckCharacterList members;
    for (size_t i = 0; i < model->Decks.size(); ++i)
        members.push_back(MakePtr<Deck::DeckCharacterModel>(model->Decks[i]->Position, model->Characters[i]));
    return MakePtr<Deck::DeckModel>(model->Decks.front()->DeckId, members);
}

// Compares the deck as it was stored with the present state of its members.
bool PlayerBattleUserModelUtils::IsDeckUpdated(const User& model) {
    if (!model || model->Characters.empty()) return false;
    std::set<std::string> codes;
    for (const auto& character : model->Characters) codes.insert(character->ObjectCd);
    const auto isMember = [&](const auto& character) { return codes.contains(character.ObjectCd); };
    const auto isOfMember = [&](const auto& record) { return codes.contains(record.CharacterCd); };
    const auto isMastered = [&](const auto& proficiency) { // the others aren't stored with a deck
        return isOfMember(proficiency) && proficiency.IsMastered == 1;
    };

    const auto& player = ::CoreManager::User::Player();
    const auto members = Keep(player.UserCharacters, isMember);
    return TextOf(ById(model->Characters)) != TextOf(ById(members)) ||
           TextOf(model->Equipments) != TextOf(Keep(player.UserEquipments, isOfMember)) ||
           TextOf(model->EquipSkills) != TextOf(Keep(player.UserEquipSkills, isOfMember)) ||
           TextOf(model->Proficiencies) != TextOf(Keep(player.UserProficiencies, isMastered));
}

} // namespace CoreManager::PlayerBattle
