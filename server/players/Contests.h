#pragma once

#include <json/value.h>

#include <cstdint>
#include <string>

namespace Server {

struct Call;
class Ranking;

// The arena's contests follow one another, a week each, and their kinds take turns (the table
// playerBattle/Contest). Nothing has to be planned: the clock tells which one it is.
struct Contest {
    enum Type { Limited = 1, Rounds = 2, Ranked = 3 };

    int Id; // grows from contest to contest
    const Json::Value* Row;
    int64_t From, To; // while it is fought
    int64_t Counted;  // from then on the final places are known
    int64_t End;

    int Kind() const { return (*Row)["type"].asInt(); }
    bool IsOpen(int64_t now) const { return now >= From && now <= To; }
    // Members of a deck; several of them stand side by side.
    size_t MostFighters() const { return Kind() == Rounds ? 15 : 5; }
};

Contest ContestNow(Call& call);
Contest ContestOf(Call& call, int id);

// What a place brings, or so many points where these make the ranks: a row of playerBattle/RankReward; null
// for nothing.
const Json::Value& RewardFor(Call& call, const Contest& contest, int placeOrPoints);
int RankTypeOf(Call& call, const Contest& contest, int points); // 0 where there are no ranks

// The player's record of the latest contest: its number, the counts that the game hears of, and as "deck" the
// party as it was when the player last sent it. That is what fights.
inline constexpr const char* ArenaEntry = "arena";
inline constexpr const char* LastArenaRank = "arenaBefore"; // what the next ranked contest begins with

Ranking RankingOf(Call& call, const Contest& contest);

// Once the places of the player's last contest are known, what belongs to them goes to the present box.
void SettleLastContest(Call& call);

} // namespace Server
