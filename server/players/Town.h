#pragma once

namespace Server {

struct Call;

// What the player's facilities add to an effect, by its number: 1003 is the most stamina.
int FacilityEffect(Call& call, int effect);

} // namespace Server
