#include "server/calls/Call.h"
#include "server/calls/Category.h"

namespace Server {

namespace {

// There are no sheets yet.
void GetLoginBonus(Call& call) {
    call.Reply["loginBonus"] = Json::arrayValue;
}

const Category loginBonus{"loginBonus", {{"getLoginBonus", GetLoginBonus}}};

} // namespace

} // namespace Server
