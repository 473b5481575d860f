#pragma once

namespace Server {

struct Call;

// Temporary boosts of a player, stored in the list "boosts".
void BeginBoost(Call& call, int itemId, int count); // extends a boost that is already active
int BoostedExperience(Call& call, int exp);

} // namespace Server
