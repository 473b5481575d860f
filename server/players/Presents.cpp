#include "server/players/Presents.h"

#include "server/calls/Call.h"

#include <algorithm>

namespace Server {

namespace {

constexpr int64_t DaysToTakeIt = 60;

} // namespace

void SendPresent(Call& call, int itemKind, int id, int count, Reason reason, const std::string& parameters) {
    Json::Value present;
    present["objectCd"] = call.Player.NewCode();
    present["itemKind"] = itemKind;
    present["masterId"] = id;
    present["count"] = count;
    present["presentDate"] = call.Clock.DateText();
    const bool isPaidFor = reason == Reason::Bought || reason == Reason::Exchanged;
    present["receivableDate"] =
        isPaidFor ? "20991231235959" : ServerClock::DateText(call.Clock.Now() + DaysToTakeIt * 24 * 3600);
    present["isReceived"] = 0;
    present["messageCd"] = static_cast<int>(reason);
    present["messageParameter"] = parameters;
    call.Player.ChangeUnsent("presents").append(present);
    call.Reply["addPresents"].append(present);
}

void TidyPresents(Call& call) {
    constexpr int Remembered = 100;
    const auto isReceived = [](const Json::Value& present) { return present["isReceived"].asInt() != 0; };
    const std::string now = call.Clock.DateText();
    const Json::Value& all = call.Player.Read("presents");
    auto received = std::count_if(all.begin(), all.end(), isReceived);
    Json::Value kept(Json::arrayValue);
    for (const Json::Value& present : all)
        if (isReceived(present) ? received-- <= Remembered : present["receivableDate"].asString() >= now)
            kept.append(present);
    if (kept.size() < all.size()) call.Player.Change("presents") = std::move(kept);
}

} // namespace Server
