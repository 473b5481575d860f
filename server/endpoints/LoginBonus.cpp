#include "server/calls/Category.h"
#include "server/players/Contests.h"
#include "server/players/LoginBonuses.h"
#include "server/players/Presents.h"
#include "server/players/RaidBosses.h"
#include "server/players/RaidTeams.h"

namespace Server {

namespace {

// Also sends rewards from the last contest and earlier raids that the player hasn't collected yet.
void GetLoginBonus(Call& call) {
    TidyPresents(call); // also done at login, but the game may stay open for weeks
    SendLoginBonuses(call);
    SettleLastContest(call);
    RaidBosses bosses(call, RaidTeamOf(call));
    SendForgottenTeamReward(call, bosses.Period());
    bosses.SendEarlierRewards();
}

const Category loginBonus{"loginBonus", {{"getLoginBonus", GetLoginBonus}}};

} // namespace

} // namespace Server
