#pragma once

#include <json/value.h>

namespace Server {

struct Call;
enum class Deed;

// The pass that runs now, with its result period; null when there is none.
const Json::Value& OpenPass(Call& call);

// What the player does counts for the tasks of the pass, and a task that is done brings its points at once.
void CountForPass(Call& call, Deed deed, int times);

// Sends the rewards of all ranks that the player has reached since the last time, of the golden track as well
// once that is bought, and tells the game how the pass stands.
void SendPass(Call& call);

// Buys the golden track.
void UpgradePass(Call& call);

} // namespace Server
