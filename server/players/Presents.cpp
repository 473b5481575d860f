#include "server/players/Presents.h"

#include "server/calls/Call.h"
#include "server/players/Belongings.h"
#include "server/players/ItemKind.h"

#include <algorithm>
#include <array>

namespace Server {

namespace {

constexpr int64_t TimeToTakeIt = 60 * Day;
constexpr const char* ForEver = "20991231235959";

// Potions can't be stored anywhere but in the present box.
bool NeverExpires(const Json::Value& present) {
    static constexpr std::array lasting{Reason::Exchanged, Reason::Bought, Reason::Pass, Reason::UntilWanted};
    const auto reason = static_cast<Reason>(present["messageCd"].asInt());
    return IsPotion(present["itemKind"].asInt()) || std::ranges::count(lasting, reason) > 0;
}

} // namespace

void SendPresent(Call& call, int itemKind, int id, int count, Reason reason, const std::string& parameters) {
    if (itemKind >= BoostExp && itemKind <= ExtendDeckBox) {
        Receive(call, itemKind, id, count);
        return;
    }
    Json::Value present;
    present["objectCd"] = call.Player.NewCode();
    present["itemKind"] = itemKind;
    present["masterId"] = id;
    present["count"] = count;
    present["presentDate"] = call.Clock.DateText();
    present["messageCd"] = static_cast<int>(reason);
    present["receivableDate"] =
        NeverExpires(present) ? ForEver : ServerClock::DateText(call.Clock.Now() + TimeToTakeIt);
    present["isReceived"] = 0;
    present["messageParameter"] = parameters;
    call.Player.ChangeUnsent("presents").append(present);
    call.Reply["addPresents"].append(present);
}

void SendPresents(Call& call, const std::vector<Reward>& rewards, Reason reason) {
    for (const Reward& reward : rewards) SendPresent(call, reward.Kind, reward.Id, reward.Count, reason);
}

void TidyPresents(Call& call) {
    constexpr int MaxReceived = 100;
    const auto isReceived = [](const Json::Value& present) { return present["isReceived"].asInt() != 0; };
    const std::string now = call.Clock.DateText();
    const Json::Value& all = call.Player.Read("presents"); // the latest come last
    auto receivedFromHere = std::count_if(all.begin(), all.end(), isReceived);
    Json::Value kept(Json::arrayValue);
    for (Json::Value present : all) {
        if (isReceived(present)) {
            if (receivedFromHere <= MaxReceived) kept.append(std::move(present));
            --receivedFromHere;
            continue;
        }
        // Presents from before January 2027 still have an expiry date.
        if (NeverExpires(present)) present["receivableDate"] = ForEver;
        if (present["receivableDate"].asString() >= now) kept.append(std::move(present));
    }
    if (kept != all) call.Player.Change("presents") = std::move(kept);
}

} // namespace Server
