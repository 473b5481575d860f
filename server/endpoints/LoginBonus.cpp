#include "server/calls/Category.h"
#include "server/players/Contests.h"
#include "server/players/LoginBonuses.h"
#include "server/players/Presents.h"
#include "server/players/RaidBosses.h"
#include "server/players/RaidTeams.h"

namespace Server {

namespace {

// Also gives the rewards of the last contest and earlier raids that the player hasn't collected there.
void GetLoginBonus(Call& call) {
    TidyPresents(call); // a game that stays open for weeks doesn't log in
    SendLoginBonuses(call);
    SettleLastContest(call);
    RaidBosses bosses(call, RaidTeamOf(call));
    SendForgottenTeamReward(call, bosses.Period());
    bosses.SendEarlierRewards();
}

const Category loginBonus{"loginBonus", {{"getLoginBonus", GetLoginBonus}}};

} // namespace

} // namespace Server
