#include "server/calls/Call.h"
#include "server/calls/Category.h"
#include "server/players/Belongings.h"
#include "server/players/Crowd.h"
#include "server/players/OtherPlayers.h"
#include "server/players/RaidBosses.h"
#include "server/players/RaidTeams.h"

namespace Server {

namespace {

const Json::Value& Teams(Call& call) {
    return call.Master.Table("raid", "RaidTeamGroup");
}

void DescribeMember(Call& call, RaidBosses& bosses, const Json::Value& membership, Json::Value& user) {
    Describe(call, call.Player, user);
    user["level"] = user["userRank"];
    user["raidId"] = membership["raidId"];
    user["teamId"] = membership["teamId"];
    user["teamRankRewardViewedDate"] = membership["viewed"];
    user["isTeamRankRewardReceivable"] = bosses.IsSettled() ? 1 : 0;
    user["isTeamRankRewardReceived"] = membership["viewed"].asString().empty() ? 0 : 1;
}

void GetRaidTeamData(Call& call) {
    const RaidPeriod period = call.Raids.At(call.Clock.Now());
    const int64_t now = call.Clock.Now();
    // Players who haven't chosen a team by the time the raid begins are given one.
    const bool isTeamRaidOn = period.Type == RaidType::InTeams && now > period.From && now <= period.To;
    const bool isGivenTeam = isTeamRaidOn && RaidMembershipOf(call, period).isNull();
    SendForgottenTeamReward(call, period);
    if (isTeamRaidOn) JoinTeamIfNone(call, period);

    RaidBosses bosses(call, RaidTeamOf(call));
    bosses.SendEarlierRewards();
    call.Reply["raidId"] = period.Id;
    call.Reply["masterData"] = bosses.MasterTables();
    call.Reply["isForcedSetTeamId"] = isGivenTeam ? 1 : 0;
    call.Reply["raidTeamStatuses"] = Json::arrayValue;
    for (const Json::Value& row : Teams(call)) {
        Json::Value& status = call.Reply["raidTeamStatuses"].append(Json::objectValue);
        status["teamId"] = row["team_id"];
        status["count"] = bosses.DefeatsOf(row["team_id"].asInt());
    }
    if (const Json::Value& membership = RaidMembershipOf(call, period); !membership.isNull())
        DescribeMember(call, bosses, membership, call.Reply["raidTeamUser"] = Json::objectValue);
}

void SendMembers(Call& call, const RaidPeriod& period, int teamId) {
    call.Reply["raidTeamProfiles"] = Json::arrayValue;
    const auto addRow = [&]() -> Json::Value& {
        Json::Value& row = call.Reply["raidTeamProfiles"].append(Json::objectValue);
        row["raidId"] = period.Id;
        row["teamId"] = teamId;
        return row;
    };
    const auto addPlayer = [&](Player& player) {
        Json::Value& row = addRow();
        Describe(call, player, row);
        row["level"] = row["userRank"];
    };

    const Json::Value& own = RaidMembershipOf(call, period);
    if (!own.isNull() && own["teamId"] == teamId) addPlayer(call.Player);
    for (const int64_t id : OthersInRaidTeam(call, period, teamId)) {
        Player other(call.Database, id);
        addPlayer(other);
    }
    for (const CrowdPlayer& other : Crowd(call)) {
        if (DefaultTeamOf(other.Id) != teamId) continue;
        Json::Value& row = addRow();
        Describe(other, row);
        row["level"] = row["userRank"];
    }
}

// Reads the parameter "teamId". Refuses the call if there is no such team.
int ReadTeamId(Call& call) {
    const int teamId = call.Number("teamId");
    for (const Json::Value& row : Teams(call))
        if (row["team_id"] == teamId) return teamId;
    throw Refusal(Status::InvalidRaidTeamSetting);
}

void GetRaidTeamProfile(Call& call) {
    SendMembers(call, call.Raids.At(call.Clock.Now()), ReadTeamId(call));
}

void EntryRaidTeam(Call& call) {
    const RaidPeriod period = call.Raids.At(call.Clock.Now());
    const int64_t now = call.Clock.Now();
    const int teamId = ReadTeamId(call);
    const bool isEntryOpen = now >= period.EntryFrom && now <= period.From;
    if (period.Type != RaidType::InTeams || call.Number("raidId") != period.Id || !isEntryOpen)
        throw Refusal(Status::ExpireRaidTeamEntry);
    JoinRaidTeam(call, period, teamId);
    SendMembers(call, period, teamId);
}

// Sends the team's final grade and gives its reward once.
void GetRaidTeamLastRank(Call& call) {
    const RaidPeriod period = call.Raids.At(call.Clock.Now());
    Json::Value membership = RaidMembershipOf(call, period);
    if (call.Number("raidId") != period.Id) throw Refusal(Status::Expired); // its reward was already sent
    if (membership.isNull()) throw Refusal(Status::InvalidRaidTeamSetting);
    RaidBosses bosses(call, membership["teamId"].asInt());
    if (!bosses.IsSettled()) throw Refusal(Status::NotYetReceivableRaidTeamRankReward);

    const Json::Value& grade = TeamRewardFor(call, bosses.DefeatsOf(membership["teamId"].asInt()));
    call.Reply["rank"] = grade["reward_rank_type"].asInt();
    call.Reply["totalCount"] = Teams(call).size();
    const bool isRewardReceived = !membership["viewed"].asString().empty();
    if (isRewardReceived) return;
    for (const Reward& reward : RewardsIn(grade)) Receive(call, reward.Kind, reward.Id, reward.Count);
    MarkRaidRewardViewed(call);
}

const Category raidTeam{"raid",
                        {{"getRaidTeamData", GetRaidTeamData},
                         {"getRaidTeamProfile", GetRaidTeamProfile},
                         {"entryRaidTeam", EntryRaidTeam},
                         {"getRaidTeamLastRank", GetRaidTeamLastRank}}};

} // namespace

} // namespace Server
