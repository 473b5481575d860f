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
    Engine::Ptr<Character::UserCharacterModel> Character; // missing when the player has it no more

    DeckCharacterModel(int32_t position, Engine::Ptr<Character::UserCharacterModel> character)
        : Position(position), Character(std::move(character)) {}
    virtual ~DeckCharacterModel() = default;

    const std::string& CharacterCd() const;
};
using DeckCharacterList = std::vector<Engine::Ptr<DeckCharacterModel>>;

// A party of the player's. It is made anew from the server's rows whenever someone asks.
struct DeckModel {
    int32_t DeckId{};
    DeckCharacterList DeckCharacters; // who is missing counts for nothing

    DeckModel(int32_t deckId, DeckCharacterList members)
        : DeckId(deckId), DeckCharacters(std::move(members)) {}
    // At the places 1, 2, 3 …
    DeckModel(int32_t deckId, const std::vector<Engine::Ptr<Character::UserCharacterModel>>& characters);

    std::string Name() const { return "第" + std::to_string(DeckId) + "部隊"; }
    int32_t TotalStatus() const; // the power of all together
    std::vector<std::string> CharacterCds() const;
};

} // namespace CoreManager::Deck
