#pragma once

#include <json/value.h>

#include <map>
#include <string>

namespace Server {

struct Call;

// The labyrinth below the arena. Each floor has four steps; on each the player picks a door without knowing
// which enemies are behind it. A new labyrinth opens every Monday. Its floors are defined in the tables
// Labyrinth and LabyrinthReward of the folder "stage".

// Adds the labyrinth and the player's run to the reply. Before the first run there is only the labyrinth.
// Also gives the player their daily lantern.
void SendLabyrinth(Call& call);

// Returns the player's current run, in the format of the replies. Refuses the call if there is none, or if it
// is from last week.
Json::Value& CurrentRun(Call& call);

void EnterLabyrinth(Call& call, int floor);
Json::Value& RunInBattle(Call& call); // the run with an unfinished battle, even if from last week
void LeaveLabyrinth(Call& call);
void ChooseSquare(Call& call, int step, int position);

// Adds the enemies on the player's square to the reply. Their damage is kept from one attempt to the next.
void SendEnemies(Call& call);
void StoreEnemyGauges(Call& call, const std::map<std::string, double>& gauges); // by "wave:place"

void StoreHpGauge(Json::Value& run, const Json::Value& characterId, double hpGauge);
double HpGaugeOf(const Json::Value& run, const Json::Value& characterId); // 1 before its first fight

// Marks the square as cleared, gives its rewards and offers the next step.
void WinSquare(Call& call);

} // namespace Server
