#pragma once

#include "features/deck/DeckModel.h"

namespace CoreManager::Deck {

// One deck, or several that fight side by side, while the player chooses who goes. Nobody stands in two of
// them. What changes is the deck in front.
class DeckFormation {
public:
    using UserCharacter = Engine::Ptr<Character::UserCharacterModel>;

    DeckFormation() : DeckFormation(1, {}) {}
    // Places count on from deck to deck: 1 to 5, 6 to 10 … Whoever stands beyond them is left out.
    DeckFormation(size_t deckCount, const DeckCharacterList& members);

    bool Has(const UserCharacter& character) const;          // in any deck
    bool HasElsewhere(const UserCharacter& character) const; // in one that isn't in front
    bool IsFull() const;                                     // no more fit into the one in front
    bool IsEachFull() const;
    bool IsEachManned() const; // by one at least

    // To the others of its battle type. Nothing for who is in a deck already or finds it full.
    void Add(const UserCharacter& character);
    void Remove(const UserCharacter& character);
    void Replace(const std::vector<UserCharacter>& characters); // all of the deck in front

    void BringNextToFront() { BringToFront(m_front + 1); }
    void BringToFront(size_t deck) { m_front = deck % m_decks.size(); }
    size_t Front() const { return m_front; }
    const std::vector<UserCharacter>& Members(size_t deck) const { return m_decks.at(deck); }
    UserCharacter At(size_t place) const;     // from 0, deck after deck; missing on a free place
    DeckCharacterList DeckCharacters() const; // of all decks, each at its place

    // What the server wants: of several decks, free places too.
    std::vector<std::string> CharacterCds() const;

private:
    std::vector<std::vector<UserCharacter>> m_decks;
    size_t m_front = 0;
};

} // namespace CoreManager::Deck
