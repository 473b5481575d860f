#include "server/players/Presents.h"

#include "server/calls/Call.h"

namespace Server {

void SendPresent(Call& call, int itemKind, int id, int count, int reason, const std::string& parameters) {
    Json::Value present;
    present["objectCd"] = call.Player.NewCode();
    present["itemKind"] = itemKind;
    present["masterId"] = id;
    present["count"] = count;
    present["presentDate"] = call.Clock.DateText();
    present["receivableDate"] = "20991231235959";
    present["isReceived"] = 0;
    present["messageCd"] = reason;
    present["messageParameter"] = parameters;
    call.Player.ChangeUnsent("presents").append(present);
    call.Reply["addPresents"].append(present);
}

} // namespace Server
