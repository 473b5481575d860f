#pragma once

#include "engine/data/Field.h"
#include "records/DeckType.h"

namespace CoreManager::Deck {

// One member of a deck.
struct UserDeckModel {
    ::Core::DeckType DeckType{};
    int32_t DeckId{}; // counts from 1 within its type; of a boss event, the id of its area
    std::string CharacterCd;
    int32_t Position{};        // from 1
    std::string AvailableDate; // until when the character is bound; empty for always

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Deck
