#pragma once

#include <json/value.h>

#include <cstdint>
#include <string>

namespace Server {

struct Call;
class Ranking;

// A contest in the arena. Each lasts a week, and their kinds take turns (the table playerBattle/Contest).
// Nothing has to be scheduled: the date determines which contest is on.
struct Contest {
    enum Type { Limited = 1, Rounds = 2, Ranked = 3 };

    int Id; // grows from contest to contest
    const Json::Value* Row;
    int64_t From, To;     // when players can fight
    int64_t ResultsKnown; // when the final places are known
    int64_t End;

    int Kind() const { return (*Row)["type"].asInt(); }
    bool IsOpen(int64_t now) const { return now >= From && now <= To; }
    // The size of a deck; contests in rounds have three teams of five.
    size_t MaxFighters() const { return Kind() == Rounds ? 15 : 5; }
};

Contest CurrentContest(Call& call);
Contest ContestOf(Call& call, int id);

// Returns the reward for a place or, in a ranked contest, for a number of points: a row of
// playerBattle/RankReward, or null if there is none.
const Json::Value& RewardFor(Call& call, const Contest& contest, int placeOrPoints);
int RankTypeOf(Call& call, const Contest& contest, int points); // 0 where there are no ranks

// The player's record of the latest contest: its id, the counts that are sent to the game, and as "deck" a
// copy of the party as the player last saved it. Battles use this copy.
inline constexpr const char* ArenaEntry = "arena";
inline constexpr const char* LastArenaRank = "arenaBefore"; // initial values for the next ranked contest

Ranking RankingOf(Call& call, const Contest& contest);

// Sends the rewards of the player's last contest to the present box, once its final places are known.
void SettleLastContest(Call& call);

} // namespace Server
