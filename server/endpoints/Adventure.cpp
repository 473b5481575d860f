#include "server/calls/Call.h"
#include "server/calls/Category.h"

namespace Server {

namespace {

void Read(Call& call) {
    for (const std::string& id : call.Codes("masterIds")) {
        bool isKnown = false;
        for (Json::Value& adventure : call.Player.Change("additionalAdventures")) {
            if (adventure["additional_adventure_id"].asString() != id) continue;
            adventure["isRead"] = 1;
            isKnown = true;
        }
        if (!isKnown) throw Refusal(Status::NotMatchCondition);
    }
}

const Category adventure{
    "adventure",
    {{"getUserData", nullptr, {"additionalAdventures"}}, {"read", Read, {"additionalAdventures"}}}};

} // namespace

} // namespace Server
