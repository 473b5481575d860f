#pragma once

#include "server/players/RaidCalendar.h"

#include <json/value.h>

namespace Server {

struct Call;

// The player's part in the raid in teams that is on: {raidId, teamId, viewed}, or null without one. It ends
// with the raid.
const Json::Value& RaidMembershipOf(Call& call, const RaidPeriod& period);
void JoinRaidTeam(Call& call, const RaidPeriod& period, int teamId);
void MarkRaidRewardViewed(Call& call);

// The team whose bosses the player fights: 0 where everybody fights alone. Who has not chosen in time is put
// into one.
int RaidTeamOf(Call& call);

} // namespace Server
