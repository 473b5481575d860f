#pragma once

#include <json/value.h>

#include <map>
#include <string>

namespace Server {

struct Call;

// The labyrinth below the arena: floors of four steps, on each of which the player chooses a way blindly and
// meets somebody. A new one opens every Monday. Its floors stand in the tables Labyrinth and LabyrinthReward
// of the folder "stage".

// What the game is told of it, and of the player's run, which is missing before the first one.
void SendLabyrinth(Call& call);

// The player's run, in the form of the replies. Without one under way, or with one of last week, the call is
// refused.
Json::Value& RunUnderWay(Call& call);

void EnterLabyrinth(Call& call, int floor);
Json::Value& RunFoughtIn(Call& call); // also of last week: what is won is won
void LeaveLabyrinth(Call& call);
void ChooseSquare(Call& call, int step, int position);

// Whoever waits on the square where the player stands. They keep their wounds until they are beaten.
void MeetEnemies(Call& call);
void WoundEnemies(Call& call, const std::map<std::string, double>& gauges); // by "wave:place"

void KeepWounds(Json::Value& run, const Json::Value& characterId, double hpGauge);
double WhatIsLeftOf(const Json::Value& run, const Json::Value& characterId); // 1 for who has not fought

// The square is free: what was found there, and the way on.
void WinSquare(Call& call);

} // namespace Server
