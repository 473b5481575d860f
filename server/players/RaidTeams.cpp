#include "server/players/RaidTeams.h"

#include "server/calls/Call.h"
#include "server/players/RaidBosses.h"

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
    Json::Value& membership = call.Player.ChangeUnsent(Note) = Json::objectValue;
    membership["raidId"] = period.Id;
    membership["teamId"] = teamId;
    membership["viewed"] = "";
}

void MarkRaidRewardViewed(Call& call) {
    call.Player.ChangeUnsent(Note)["viewed"] = call.Clock.DateText();
}

int RaidTeamOf(Call& call) {
    const RaidPeriod period = call.Raids.At(call.Clock.Now());
    if (period.Type == RaidType::Alone) return 0;
    if (RaidMembershipOf(call, period).isNull()) JoinRaidTeam(call, period, TeamByChance(call.Player.Id()));
    return RaidMembershipOf(call, period)["teamId"].asInt();
}

} // namespace Server
