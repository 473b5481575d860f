#pragma once

#include <json/value.h>

namespace Server {

struct Call;

// The tables of the folder "stage": who waits in a quest, and what it brings.

// What a clear will bring, drawn as the battle begins. Some characters find more in some areas.
Json::Value DrawDrops(Call& call, int questId, const Json::Value& fighters);

// An enemy as the game hears of it, at its own strength.
Json::Value EnemyOf(Call& call, int characterId, int level, int wave, int position);

// Adds whom the player meets to the reply, and where. As many of them carry a box as there are drops.
void SendStage(Call& call, int questId, const Json::Value& drops);

// Gives the player what a clear brings and tells of it: experience, coins and drops, the stars, and what
// opens. Several clears by ticket add up; "play" counts them from 1.
void WinQuest(Call& call, int questId, const Json::Value& fighters, int fallen, const Json::Value& drops,
              int play = 0);

// Somebody gave up, or lost.
void LoseQuest(Call& call, int questId);

} // namespace Server
