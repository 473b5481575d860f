#pragma once

#include "engine/Ptr.h"

#include <cstdint>
#include <string>
#include <vector>

namespace CoreManager::Character {
struct UserCharacterModel;
}

namespace CoreManager::Deck {

// A member of a deck as screens see it.
struct DeckCharacterModel {
    int32_t Position{};                                   // from 1
    Engine::Ptr<Character::UserCharacterModel> Character; // null if the player no longer owns it

    DeckCharacterModel(int32_t position, Engine::Ptr<Character::UserCharacterModel> character)
        : Position(position), Character(std::move(character)) {}
    virtual ~DeckCharacterModel() = default;

    const std::string& CharacterCd() const;
};
using DeckCharacterList = std::vector<Engine::Ptr<DeckCharacterModel>>;

// One of the player's decks. DeckManager builds a new one from the server's rows on each call.
struct DeckModel {
    int32_t DeckId{};
    DeckCharacterList DeckCharacters; // members whose Character is null don't count

    DeckModel(int32_t deckId, DeckCharacterList members)
        : DeckId(deckId), DeckCharacters(std::move(members)) {}
    // Puts the characters at positions 1, 2, 3 …
    DeckModel(int32_t deckId, const std::vector<Engine::Ptr<Character::UserCharacterModel>>& characters);

    std::string Name() const { return "第" + std::to_string(DeckId) + "部隊"; }
    int32_t TotalStatus() const; // the total power of its members
    std::vector<std::string> CharacterCds() const;
};

} // namespace CoreManager::Deck
