#pragma once

namespace Server {

struct Call;

// Moves start times from the future to now, so that the player doesn't have to wait for them. They were
// stored while this machine's clock was ahead.
void FixFutureDates(Call& call);

} // namespace Server
