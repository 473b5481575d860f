#pragma once

#include "server/players/OtherPlayers.h"

namespace Server {

// Replaces a deck's members. "A,B,,,,F" puts A, B and F in places 1, 2 and 6. Refuses the call if a character
// isn't the player's, is listed twice or is beyond the last place. The members are bound to the deck until
// the given date, or always without one.
void SaveDeck(Call& call, DeckName deck, const std::string& characterCds, int places,
              const std::string& boundUntil = {});

} // namespace Server
