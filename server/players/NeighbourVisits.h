#pragma once

namespace Server {

struct Call;

// Updates the player's list of friends with what the neighbours have done by now. They answer friend
// requests, greet their friends once a day, and now and then send requests themselves. All of this is
// computed from the clock.
void SimulateNeighbours(Call& call);

} // namespace Server
