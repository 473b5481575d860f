#include "server/calls/Category.h"
#include "server/players/LoginBonuses.h"

namespace Server {

namespace {

const Category loginBonus{"loginBonus", {{"getLoginBonus", TellLoginBonuses}}};

} // namespace

} // namespace Server
