#pragma once

#include "server/players/RaidCalendar.h"

#include <json/value.h>

#include <vector>

namespace Server {

struct Call;

// The player's team in the current raid: {raidId, teamId, viewed}, or null. It is valid for this raid only.
const Json::Value& RaidMembershipOf(Call& call, const RaidPeriod& period);
void JoinRaidTeam(Call& call, const RaidPeriod& period, int teamId);
void MarkRaidRewardViewed(Call& call);
// The other real players in a team, friends first, at most 50.
std::vector<int64_t> OthersInRaidTeam(Call& call, const RaidPeriod& period, int teamId);

// The team whose bosses the player sees; 0 in a raid without teams. Players who haven't chosen a team see one
// that is picked for them. They join it when they fight or, once the raid has begun, look at the teams.
int RaidTeamOf(Call& call);
void JoinTeamIfNone(Call& call, const RaidPeriod& period);

// The reward for a team's number of defeated bosses: a row of raid/RaidTeamRankRewardGroup; null for none.
const Json::Value& TeamRewardFor(Call& call, int defeats);
// Sends the team reward of an earlier raid as a present if the player never collected it.
void SendForgottenTeamReward(Call& call, const RaidPeriod& period);

} // namespace Server
