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

template <class List, class IsCounted> List Keep(List records, IsCounted isCounted) {
    std::erase_if(records, [&](const auto& record) { return !isCounted(*record); });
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

bool PlayerBattleUserModelUtils::IsDeckUpdated(const User& model) {
    if (!model || model->Characters.empty()) return false;
    std::set<std::string> codes;
    for (const auto& character : model->Characters) codes.insert(character->ObjectCd);
    const auto& player = ::CoreManager::User::Player();
    const auto isWorn = [&](const auto& record) { return codes.contains(record.CharacterCd); };
    return TextOf(ById(model->Characters)) != TextOf(ById(Keep(player.UserCharacters,
                                                               [&](const auto& character) {
                                                                   return codes.contains(character.ObjectCd);
                                                               }))) ||
           TextOf(model->Equipments) != TextOf(Keep(player.UserEquipments, isWorn)) ||
           TextOf(model->EquipSkills) != TextOf(Keep(player.UserEquipSkills, isWorn)) ||
           TextOf(model->Proficiencies) != TextOf(Keep(player.UserProficiencies, [&](const auto& art) {
               return isWorn(art) && art.IsMastered == 1;
           }));
}

} // namespace CoreManager::PlayerBattle
