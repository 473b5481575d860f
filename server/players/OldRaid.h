#pragma once

namespace Server {

struct Call;
class Player;

// Databases from before December 2026 hold the whole raid in one note of the world's, fighters and all. Its
// first use moves what is there to the tables of today.
void TakeOverOldRaid(Call& call, Player& world);

} // namespace Server
