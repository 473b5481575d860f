#pragma once

#include <json/value.h>

namespace Server {

struct Call;
enum class PlayerAction;

// The current battle pass, including during its result period; null if there is none.
const Json::Value& OpenPass(Call& call);

// Counts what the player did towards the tasks of the pass. A finished task gives its points at once.
void CountForPass(Call& call, PlayerAction action, int times);

// Sends the rewards of all ranks reached since the last call, including the golden track's once it is bought,
// and adds the state of the pass to the reply.
void SendPass(Call& call);

// Buys the golden track.
void UpgradePass(Call& call);

} // namespace Server
