#pragma once

#include "server/players/RaidCalendar.h"

#include <json/value.h>

#include <vector>

namespace Server {

struct Call;

// The player's part in the raid in teams that is on: {raidId, teamId, viewed}, or null without one. It ends
// with the raid.
const Json::Value& RaidMembershipOf(Call& call, const RaidPeriod& period);
void JoinRaidTeam(Call& call, const RaidPeriod& period, int teamId);
void MarkRaidRewardViewed(Call& call);
// Real players, friends first, and no more than one would read through.
std::vector<int64_t> OthersInRaidTeam(Call& call, const RaidPeriod& period, int teamId);

// The team whose bosses the player sees: 0 where everybody fights alone. Who has chosen none looks over
// somebody's shoulder, and joins only by fighting.
int RaidTeamOf(Call& call);
void JoinToFight(Call& call, const RaidPeriod& period);

// What a team wins by so many beaten bosses: a row of raid/RaidTeamRankRewardGroup; null for nothing.
const Json::Value& TeamRewardFor(Call& call, int defeats);
// Who has not come for it before the next raid finds it among the presents.
void SendForgottenTeamReward(Call& call, const RaidPeriod& period);

} // namespace Server
