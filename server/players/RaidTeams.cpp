#include "server/players/RaidTeams.h"

#include "server/calls/Call.h"
#include "server/players/Belongings.h"
#include "server/players/Presents.h"
#include "server/players/RaidBosses.h"
#include "server/storage/Database.h"
#include "server/storage/JsonText.h"

namespace Server {

namespace {
constexpr const char* Note = "raidTeam";
}

const Json::Value& RaidMembershipOf(Call& call, const RaidPeriod& period) {
    const Json::Value& membership = call.Player.Read(Note);
    const bool isOfThis = membership.isObject() && membership["raidId"] == period.Id;
    return isOfThis ? membership : Json::Value::nullSingleton();
}

void JoinRaidTeam(Call& call, const RaidPeriod& period, int teamId) {
    SendForgottenTeamReward(call, period);
    Json::Value& membership = call.Player.ChangeUnsent(Note) = Json::objectValue;
    membership["raidId"] = period.Id;
    membership["teamId"] = teamId;
    membership["viewed"] = "";
}

void MarkRaidRewardViewed(Call& call) {
    call.Player.ChangeUnsent(Note)["viewed"] = call.Clock.DateText();
}

std::vector<int64_t> OthersInRaidTeam(Call& call, const RaidPeriod& period, int teamId) {
    constexpr int64_t maxPlayers = 50; // describing each takes time, and all other requests wait
    // Friends come first, because NOT IN is 0 for them.
    Rows rows = call.Database.Query(
        "SELECT user_id FROM progress JOIN accounts USING (user_id) "
        "WHERE name = ? AND is_closed = 0 AND user_id <> ? AND "
        "json_extract(value, '$.raidId') = ? AND json_extract(value, '$.teamId') = ? "
        "ORDER BY CAST(user_id AS TEXT) NOT IN (SELECT json_extract(value, '$.userCd') FROM json_each(?)), "
        "user_id LIMIT ?",
        {Note, call.Player.Id(), int64_t{period.Id}, int64_t{teamId}, WriteJson(call.Player.Read("friends")),
         maxPlayers});
    std::vector<int64_t> others;
    while (rows.Next()) others.push_back(rows.Integer(0));
    return others;
}

int RaidTeamOf(Call& call) {
    const RaidPeriod period = call.Raids.At(call.Clock.Now());
    if (period.Type == RaidType::Alone) return 0;
    const Json::Value& membership = RaidMembershipOf(call, period);
    return membership.isNull() ? DefaultTeamOf(call.Player.Id()) : membership["teamId"].asInt();
}

void JoinTeamIfNone(Call& call, const RaidPeriod& period) {
    if (period.Type == RaidType::InTeams && RaidMembershipOf(call, period).isNull())
        JoinRaidTeam(call, period, RaidTeamOf(call));
}

const Json::Value& TeamRewardFor(Call& call, int defeats) {
    constexpr const char* group = "raid_team_rank_reward_group_id";
    const Json::Value& raid =
        call.Master.Find("raid", "RaidMain", "raid_id", static_cast<int>(RaidType::InTeams));
    const Json::Value* best = &Json::Value::nullSingleton();
    for (const Json::Value& row : call.Master.Table("raid", "RaidTeamRankRewardGroup"))
        if (row[group] == raid[group] && row["start_count"].asInt() <= defeats &&
            (best->isNull() || row["reward_rank_type"].asInt() > (*best)["reward_rank_type"].asInt()))
            best = &row;
    return *best;
}

void SendForgottenTeamReward(Call& call, const RaidPeriod& period) {
    const Json::Value& last = call.Player.Read(Note);
    if (!last.isObject() || last["raidId"] == period.Id) return;
    const bool isCollected = !last["viewed"].asString().empty();
    if (isCollected) return;
    const int team = last["teamId"].asInt();
    const int defeats = RaidBosses(call, team).DefeatsIn(last["raidId"].asInt(), team);
    SendPresents(call, RewardsIn(TeamRewardFor(call, defeats)), Reason::Raid);
    MarkRaidRewardViewed(call);
}

} // namespace Server
