#include "server/calls/Call.h"
#include "server/calls/Category.h"
#include "server/players/Missions.h"

namespace Server {

namespace {

void Take(Call& call) {
    ReceiveMissions(call, call.Codes("missionCds"));
}

void Watch(Call& call) {
    WatchForMission(call, call.Number("missionBaseId"), call.Number("missionId"));
}

const Category mission{"mission",
                       {{"getUserData", UpdateMissions, {"missions"}},
                        {"receive", Take, {"missions"}},
                        {"achieveAdvertisingMission", Watch, {"missions"}}}};

} // namespace

} // namespace Server
