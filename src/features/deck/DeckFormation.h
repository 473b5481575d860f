#pragma once

#include "features/deck/DeckModel.h"

namespace CoreManager::Deck {

// One deck, or several that fight side by side, while the player picks the members. Only the deck in front
// changes.
class DeckFormation {
public:
    using UserCharacter = Engine::Ptr<Character::UserCharacterModel>;

    DeckFormation() : DeckFormation(1, {}) {}
    // With several decks, the positions continue from one to the next: 1 to 5, 6 to 10 … Members beyond the
    // last deck are dropped.
    DeckFormation(size_t deckCount, const DeckCharacterList& members);

    bool Has(const UserCharacter& character) const;          // in any deck
    bool HasElsewhere(const UserCharacter& character) const; // in a deck that isn't in front
    bool IsFull() const;                                     // whether the deck in front is full
    bool IsEachFull() const;
    bool HasMemberInEach() const;

    // Adds a character to the deck in front, which stays sorted by battle type. Does nothing if the deck is
    // full or any deck already has the character.
    void Add(const UserCharacter& character);
    void Remove(const UserCharacter& character);
    // Replaces all members of the deck in front. Check HasElsewhere first: no character may be in two decks.
    void Replace(const std::vector<UserCharacter>& characters);

    void BringNextToFront() { BringToFront(m_front + 1); }
    void BringToFront(size_t deck) { m_front = deck % m_decks.size(); }
    size_t Front() const { return m_front; }
    const std::vector<UserCharacter>& Members(size_t deck) const { return m_decks.at(deck); }
    UserCharacter At(size_t place) const;     // from 0, deck after deck; null if the place is free
    DeckCharacterList DeckCharacters() const; // of all decks, with their positions

    // The codes to send to the server. With several decks, free places are included as empty codes.
    std::vector<std::string> CharacterCds() const;

private:
    std::vector<std::vector<UserCharacter>> m_decks;
    size_t m_front = 0;
};

} // namespace CoreManager::Deck
