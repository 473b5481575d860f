#pragma once

#include "engine/data/Field.h"
#include "records/DeckType.h"

namespace CoreManager::Deck {

// One member of a deck.
struct UserDeckModel {
    ::Core::DeckType DeckType{};
    int32_t DeckId{}; // from 1 within its type; for a boss event, the area's id
    std::string CharacterCd;
    int32_t Position{};        // from 1
    std::string AvailableDate; // how long the character is tied to the deck; empty: no limit

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Deck
