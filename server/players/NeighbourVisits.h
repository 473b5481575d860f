#pragma once

namespace Server {

struct Call;

// The neighbours play on while nobody looks: they answer whoever has asked them, greet their friends once a
// day, and now and then ask somebody themselves. What they have done by now follows from the clock, and
// stands in the player's list of friends from here on.
void HearOfNeighbours(Call& call);

} // namespace Server
