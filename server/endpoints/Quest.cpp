#include "server/calls/Call.h"
#include "server/calls/Category.h"
#include "server/players/Quests.h"

namespace Server {

namespace {

void GetUserData(Call& call) {
    OpenQuests(call); // the reply carries the whole list, so the new ones needn't be reported
}

void GetPlayedUserData(Call& call) {
    Json::Value& played = call.Reply["playedQuests"] = Json::arrayValue;
    for (const Json::Value& quest : call.Player.Read("quests"))
        if (quest["playCount"].asInt() > 0) played.append(quest);
}

const Category quest{"quest",
                     {{"getUserData", GetUserData, {"quests"}}, {"getPlayedUserData", GetPlayedUserData}}};

} // namespace

} // namespace Server
