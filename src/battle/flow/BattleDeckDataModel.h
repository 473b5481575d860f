#pragma once

#include "engine/Ptr.h"

#include <cstdint>
#include <string>
#include <vector>

namespace CoreManager::Character {
struct UserCharacterModel;
}

namespace Gui::Battle {

// One unit that the battle creates for the player or for the opponent of a player battle.
struct BattleUserCharacterModel {
    std::string playerName;
    int32_t posIndex{};     // its slot in the formation, from 0
    int32_t DeckPosition{}; // its place in the deck, from 1; 0 for supports
    Engine::Ptr<CoreManager::Character::UserCharacterModel> CharaModel;
};

using BattleUserCharacters = std::vector<Engine::Ptr<BattleUserCharacterModel>>;

// The player's units. Members without a character are left out.
struct BattleDeckDataModel {
    BattleUserCharacters MainCharacters;
    BattleUserCharacters SupCharacters;

    // The units of one deck of five. Decks are numbered from 0.
    BattleUserCharacters GetMainCharacters(int32_t deckNum) const {
        return FilterByDeck(MainCharacters, deckNum);
    }

    static BattleUserCharacters FilterByDeck(const BattleUserCharacters& all, int32_t deckNum);
};

} // namespace Gui::Battle
