#pragma once

namespace Server {

struct Call;

// While this machine's clock was ahead, something may have begun on a day that hasn't come yet. It begins
// now, or the player would have to wait until then.
void BeginNow(Call& call);

} // namespace Server
