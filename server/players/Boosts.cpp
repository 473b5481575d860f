#include "server/players/Boosts.h"

#include "server/calls/Call.h"

namespace Server {

namespace {

constexpr int MoreExperience = 1; // a boostType
constexpr int ExperienceFactor = 2;

} // namespace

void BeginBoost(Call& call, int itemId, int count) {
    const int64_t seconds =
        call.Master.Find("item", "ItemMain", "item_id", itemId)["item_value"].asInt64() * count;
    Json::Value* known = call.Player.FindToChange("boosts", "boostType", MoreExperience);
    Json::Value& boost = known ? *known : call.Player.Change("boosts").append(Json::objectValue);
    const int64_t earlierEnd = ServerClock::ReadDate(boost["endDate"].asString()); // 0 for a new boost
    const bool isRunning = earlierEnd > call.Clock.Now();
    boost["boostType"] = MoreExperience;
    boost["itemId"] = itemId;
    if (!isRunning) boost["startDate"] = call.Clock.DateText();
    boost["endDate"] = ServerClock::DateText((isRunning ? earlierEnd : call.Clock.Now()) + seconds);
}

int BoostedExperience(Call& call, int exp) {
    const Json::Value* boost = call.Player.Find("boosts", "boostType", MoreExperience);
    const bool isActive = boost && (*boost)["endDate"].asString() > call.Clock.DateText();
    return isActive ? exp * ExperienceFactor : exp;
}

} // namespace Server
