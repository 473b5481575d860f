#pragma once

// The game does not use this file yet.

#include "records/CharacterTypes.h"

#include <string>
#include <vector>

namespace CoreManager::Deck {

// A request from a raid's deck window to change the members of a deck.
struct UpdateDeckRequestModel {
    int32_t DeckId{};
    std::vector<std::string> CharacterCds;
};

// A request from a raid's deck window for a recommended deck.
struct GetRecommendDeckRequestModel {
    Core::AttributeType Attribute{};
    Core::CharacterStatus Status{};
};

} // namespace CoreManager::Deck
