#pragma once

namespace Server {

struct Call;

// What a player has more of for a while: the list "boosts".
void BeginBoost(Call& call, int itemId, int count); // one that runs goes on for longer
int BoostedExperience(Call& call, int exp);

} // namespace Server
