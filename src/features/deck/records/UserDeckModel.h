#pragma once

#include "engine/data/Field.h"
#include "records/DeckType.h"

namespace CoreManager::Deck {

// One member of a deck.
struct UserDeckModel {
    ::Core::DeckType DeckType{};
    int32_t DeckId{}; // quest decks: from 1; player battles and boss events: the area's id
    std::string CharacterCd;
    int32_t Position{};        // from 1
    std::string AvailableDate; // how long the character is tied to the deck; empty: no limit

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Deck
