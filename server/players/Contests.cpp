#include "server/players/Contests.h"

#include "server/calls/Call.h"

namespace Server {

namespace {

constexpr int64_t Hour = 3600, Day = 24 * Hour, Week = 7 * Day;
constexpr int64_t FirstMonday = 4 * Day - 9 * Hour; // 1970 began on a Thursday, and the days begin in Japan

} // namespace

Contest ContestNow(Call& call) {
    return ContestOf(call, static_cast<int>((call.Clock.Now() - FirstMonday) / Week));
}

Contest ContestOf(Call& call, int id) {
    const Json::Value& rows = call.Master.Table("playerBattle", "Contest");
    const int64_t from = FirstMonday + id * Week;
    const int64_t to = from + 6 * Day + 20 * Hour;
    return {.Id = id,
            .Row = &rows[static_cast<Json::ArrayIndex>(id) % rows.size()],
            .From = from,
            .To = to,
            .Counted = to + Hour,
            .End = from + Week - 1};
}

const Json::Value& RewardFor(Call& call, const Contest& contest, int placeOrPoints) {
    for (const Json::Value& row : call.Master.Table("playerBattle", "RankReward")) {
        const int last = row["endRank"].asInt();
        if (row["rewardGroupId"] == (*contest.Row)["rewardGroupId"] &&
            row["startRank"].asInt() <= placeOrPoints && (last == 0 || placeOrPoints <= last))
            return row;
    }
    return Json::Value::nullSingleton();
}

int RankTypeOf(Call& call, const Contest& contest, int points) {
    return contest.Kind() == Contest::Ranked ? RewardFor(call, contest, points)["rankType"].asInt() : 0;
}

} // namespace Server
