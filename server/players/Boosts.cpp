#include "server/players/Boosts.h"

#include "server/calls/Call.h"

namespace Server {

namespace {

constexpr int UserExp = 1;
constexpr int Times = 2;

} // namespace

void BeginBoost(Call& call, int itemId, int count) {
    const int64_t seconds =
        call.Master.Find("item", "ItemMain", "item_id", itemId)["item_value"].asInt64() * count;
    Json::Value* known = call.Player.FindToChange("boosts", "boostType", UserExp);
    Json::Value& boost = known ? *known : call.Player.Change("boosts").append(Json::objectValue);
    const int64_t until = ServerClock::ReadDate(boost["endDate"].asString());
    const bool isRunning = until > call.Clock.Now();
    boost["boostType"] = UserExp;
    boost["itemId"] = itemId;
    if (!isRunning) boost["startDate"] = call.Clock.DateText();
    boost["endDate"] = ServerClock::DateText((isRunning ? until : call.Clock.Now()) + seconds);
}

int BoostedExperience(Call& call, int exp) {
    const Json::Value* boost = call.Player.Find("boosts", "boostType", UserExp);
    return boost && (*boost)["endDate"].asString() > call.Clock.DateText() ? exp * Times : exp;
}

} // namespace Server
