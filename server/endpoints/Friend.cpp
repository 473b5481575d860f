#include "server/calls/Call.h"
#include "server/calls/Category.h"

namespace Server {

namespace {

void GetFriendData(Call& call) {
    call.Reply["friends"] = call.Player.Read("friends");
}

const Category friends{"friend", {{"getFriendData", GetFriendData}}};

} // namespace

} // namespace Server
