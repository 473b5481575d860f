#pragma once

#include "server/calls/Refusal.h"

#include <functional>
#include <json/value.h>

namespace Server {

struct Call;

// Each player is in one battle at a time, of whatever kind. The facts are what its end needs to know: the
// quest, who fights, what will be found.

// Notes the battle that now begins. An unfinished one is given up.
void BeginBattle(Call& call, const char* kind, const Json::Value& facts);

// Lets "end" fill the reply from the facts. A game that did not hear the answer asks once more: then it is
// told the same again, and nothing happens twice. Without a battle of that kind the call is refused.
void EndBattle(Call& call, const char* kind, Status refusal,
               const std::function<void(const Json::Value& facts)>& end);

// The characters of one of the player's decks, by their places. One that is empty, or has somebody in it who
// is away, refuses the call.
Json::Value DeckToFight(Call& call, int deckType, int deckId);

// How many of them do not stand any more, by the codes of those who do.
int CountFallen(const Json::Value& fighters, const std::vector<std::string>& standing);

} // namespace Server
