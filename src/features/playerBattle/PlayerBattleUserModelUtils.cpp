#include "features/playerBattle/PlayerBattleUserModelUtils.h"

#include "features/character/records/UserEquipSkillModel.h"
#include "features/character/records/UserProficiencyModel.h"
#include "features/deck/DeckModel.h"
#include "features/deck/records/UserDeckModel.h"
#include "features/equipment/records/UserEquipmentModel.h"
#include "features/playerBattle/records/PlayerBattleUserModel.h"
#include "player/UserManager.h"

#include <algorithm>
#include <set>

namespace CoreManager::PlayerBattle {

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
