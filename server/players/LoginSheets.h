#pragma once

namespace Server {

struct Call;

// Lets the player begin a sheet of login bonuses that is sold. Its first day comes with the next look for
// them.
void OpenLoginSheet(Call& call, int id);

} // namespace Server
