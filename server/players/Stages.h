#pragma once

#include <json/value.h>

namespace Server {

struct Call;

// Quest battles, by the tables in the folder "stage": which enemies appear and what a win brings.

// Draws the drops of a quest when its battle begins. Some characters find more in some areas.
Json::Value DrawDrops(Call& call, int questId, const Json::Value& fighters);

// Returns an enemy as replies describe it, with its strength unadjusted.
Json::Value EnemyOf(Call& call, int characterId, int level, int wave, int position);

// Adds the quest's enemies and battlefield to the reply. For each drop, one of the enemies carries a box.
void SendStage(Call& call, int questId, const Json::Value& drops);

// Gives the player everything that a win brings and adds it to the reply: experience, gold, drops, stars and
// newly opened quests. Several clears by ticket add up; "play" counts them from 1.
void WinQuest(Call& call, int questId, const Json::Value& fighters, int fallen, const Json::Value& drops,
              int play = 0);

// Records a battle that was lost or given up.
void LoseQuest(Call& call, int questId);

} // namespace Server
