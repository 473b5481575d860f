#pragma once

namespace Server {

struct Call;
class Player;

// Databases from before December 2026 store the whole raid, fighters included, in one record of user 0, the
// `world`. Moves it to today's tables if it is still there.
void MigrateOldRaid(Call& call, Player& world);

} // namespace Server
