#pragma once

namespace Server {

struct Call;

// Puts something into the player's present box and tells the game of it as new. The kind is one of items'
// (see Belongings.h), the reason a row of the table "Reason".
void SendPresent(Call& call, int itemKind, int id, int count, int reason);

} // namespace Server
