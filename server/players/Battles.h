#pragma once

#include "server/calls/Refusal.h"

#include <json/value.h>

#include <map>
#include <string>
#include <string_view>
#include <vector>

namespace Server {

struct Call;

// A player fights one battle at a time, of whatever kind. The battle's facts are what must be known at its
// end: the quest, the fighters, the rewards.

// Replaces any unfinished battle.
void BeginBattle(Call& call, const char* kind, const Json::Value& facts);

// Ends the battle and returns its facts. Refuses the call if there is no unfinished battle of this kind.
Json::Value EndBattle(Call& call, const char* kind, Status refusal);

// Returns the characters of one of the player's decks, by position. Refuses the call if the deck is empty or
// a member is away on an expedition.
Json::Value DeckToFight(Call& call, int deckType, int deckId);

// Counts the fighters that aren't among those still standing.
int CountFallen(const Json::Value& fighters, const std::vector<std::string>& standing);

// Reads an HP gauge from "0" to "1"; any other text refuses the call.
double ReadGauge(std::string_view text);

// Reads the enemies' HP gauges, "1:1:0.25,1:2:0", by "wave:place".
std::map<std::string, double> EnemyGauges(const Call& call);

} // namespace Server
