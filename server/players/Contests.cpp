#include "server/players/Contests.h"

#include "server/calls/Call.h"
#include "server/players/Belongings.h"
#include "server/players/Points.h"
#include "server/players/Presents.h"
#include "server/players/Ranking.h"

#include <algorithm>
#include <stdexcept>

namespace Server {

Contest CurrentContest(Call& call) {
    return ContestOf(call, static_cast<int>((call.Clock.Now() - FirstMonday) / Week));
}

Contest ContestOf(Call& call, int id) {
    const Json::Value& rows = call.Master.Table("playerBattle", "Contest");
    if (rows.empty()) throw std::runtime_error("the table playerBattle/Contest has no rows");
    const int64_t from = FirstMonday + id * Week;
    const int64_t to = from + 6 * Day + 20 * Hour; // Sunday, 20:00
    return {.Id = id,
            .Row = &rows[static_cast<Json::ArrayIndex>(id) % rows.size()],
            .From = from,
            .To = to,
            .ResultsKnown = to + Hour,
            .End = from + Week - 1};
}

const Json::Value& RewardFor(Call& call, const Contest& contest, int placeOrPoints) {
    for (const Json::Value& row : call.Master.Table("playerBattle", "RankReward")) {
        if (row["rewardGroupId"] != (*contest.Row)["rewardGroupId"]) continue;
        const int last = row["endRank"].asInt(); // 0: covers all that remain
        if (row["startRank"].asInt() <= placeOrPoints && (last == 0 || placeOrPoints <= last)) return row;
    }
    return Json::Value::nullSingleton();
}

int RankTypeOf(Call& call, const Contest& contest, int points) {
    return contest.Kind() == Contest::Ranked ? RewardFor(call, contest, points)["rankType"].asInt() : 0;
}

Ranking RankingOf(Call& call, const Contest& contest) {
    const int64_t until = std::min(call.Clock.Now(), contest.To);
    // Simulated players can't fight more often than real ones, so winning every fight can mean first place.
    const int mostBattles =
        call.Config(PlayerBattlePoint.CapConfig) +
        static_cast<int>((until - contest.From) / std::max(call.Config(PlayerBattlePoint.PeriodConfig), 1));
    const auto pointsOf = [&](const CrowdPlayer& player) {
        constexpr int battlesPerVisit = 3;
        const int pointsPerBattle = 30 + player.Talent * 4 / 5; // Talent goes from 1 to 100
        const int won = VisitsBetween(player, contest.From, until) * battlesPerVisit * pointsPerBattle;
        if (contest.Kind() != Contest::Ranked) {
            const int limit = mostBattles * player.Talent * 9 / 5;
            return std::min(won, limit);
        }
        const int initialPoints = player.Talent * 25; // as if from the last ranked contest
        return initialPoints + won / 4;
    };
    return {call, "arena:" + std::to_string(contest.Id), pointsOf};
}

void SettleLastContest(Call& call) {
    const Json::Value& last = call.Player.Read(ArenaEntry);
    if (!last.isObject() || last["isRewardReceived"].asInt() == 1 || last["playCount"].asInt() == 0) return;
    const Contest contest = ContestOf(call, last["contest"].asInt());
    if (call.Clock.Now() < contest.ResultsKnown) return;

    Json::Value& entry = call.Player.ChangeUnsent(ArenaEntry);
    const int place = RankingOf(call, contest).PlaceOf(std::to_string(call.Player.Id()));
    entry["lastRank"] = place;
    entry["isRewardReceivable"] = 1;
    entry["isRewardReceived"] = 1;
    const bool isRanked = contest.Kind() == Contest::Ranked;
    const Json::Value& reward = RewardFor(call, contest, isRanked ? entry["totalPoint"].asInt() : place);
    SendPresents(call, RewardsIn(reward), Reason::Arena);
    if (!isRanked) return;

    Json::Value& initial = call.Player.ChangeUnsent(LastArenaRank) = Json::objectValue;
    initial["previousRankPoint"] = entry["totalPoint"];
    initial["totalPoint"] = entry["totalPoint"].asInt() / 2; // the next contest starts with half
    initial["highestAchieveRank"] = entry["highestAchieveRank"];
}

} // namespace Server
