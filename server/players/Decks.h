#pragma once

#include "server/players/OtherPlayers.h"

namespace Server {

// Replaces a deck's members. "A,B,,,,F" puts A, B and F in places 1, 2 and 6. Refuses the call if a character
// isn't the player's, is listed twice or is beyond the last place. Members of a deck can't be sold or sent on
// an expedition; if `boundUntil` is given, this ends on that date.
void SaveDeck(Call& call, DeckName deck, const std::string& characterCds, int places,
              const std::string& boundUntil = {});

} // namespace Server
