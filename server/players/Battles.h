#pragma once

#include "server/calls/Refusal.h"

#include <json/value.h>

#include <map>
#include <string>
#include <string_view>
#include <vector>

namespace Server {

struct Call;

// Each player is in one battle at a time, of whatever kind. Its facts are what the end needs to know: the
// quest, who fights, what will be found.

// An unfinished battle is given up.
void BeginBattle(Call& call, const char* kind, const Json::Value& facts);

// Its facts; a battle ends once. Without one of that kind the call is refused.
Json::Value EndBattle(Call& call, const char* kind, Status refusal);

// The characters of one of the player's decks, by their places. One that is empty, or has somebody in it who
// is away, refuses the call.
Json::Value DeckToFight(Call& call, int deckType, int deckId);

// How many of them do not stand any more, by the codes of those who do.
int CountFallen(const Json::Value& fighters, const std::vector<std::string>& standing);

// What is left of somebody, from "0" to "1"; any other text refuses the call.
double ReadGauge(std::string_view text);

// The same of the enemies, "1:1:0.25,1:2:0", by "wave:place".
std::map<std::string, double> EnemyGauges(const Call& call);

} // namespace Server
