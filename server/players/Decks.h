#pragma once

#include "server/players/OtherPlayers.h"

namespace Server {

// A deck's whole new content, "A,B,,,,F": the place in the text is that in the deck. Whom the player doesn't
// have, who stands there twice or beyond the last place refuses the call. Until the date its members are
// bound to it; without one always.
void SaveDeck(Call& call, DeckName deck, const std::string& characterCds, int places,
              const std::string& boundUntil = {});

} // namespace Server
