#pragma once

#include "records/CharacterTypes.h"

#include <string>
#include <vector>

namespace CoreManager::Deck {

// What a raid's deck window asks for: a deck's new content …
struct UpdateDeckRequestModel {
    int32_t DeckId{};
    std::vector<std::string> CharacterCds;
};

// … and a deck to recommend.
struct GetRecommendDeckRequestModel {
    Core::AttributeType Attribute{};
    Core::CharacterStatus Status{};
};

} // namespace CoreManager::Deck
