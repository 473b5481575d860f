#include "server/calls/Call.h"
#include "server/calls/Category.h"
#include "server/players/Belongings.h"
#include "server/players/Dice.h"
#include "server/players/Lineup.h"
#include "server/players/Missions.h"
#include "server/players/Presents.h"

namespace Server {

namespace {

constexpr int HomeReward = 1;
constexpr int64_t Pause = 4 * 3600; // from one video to the next

// The possible rewards for a video, all equally likely. The game lists them by rarity.
constexpr Reward Rewards[] = {
    {500, 107, 1},     {100, 1000000, 30}, {402, 4020001, 1}, {425, 4250000, 2},  {301, 3010002, 1},
    {200, 1001, 3000}, {433, 4330000, 3},  {460, 4600000, 5}, {511, 5110001, 10},
};

Json::Value ToJson(const Reward& reward) {
    Json::Value told;
    told["itemKind"] = reward.Kind;
    told["itemId"] = reward.Id;
    told["amount"] = reward.Count;
    return told;
}

std::string LastDate(Call& call) {
    return call.Player.Read("lastVideo")[0u].asString();
}

// When the next video may be watched; empty if one may be watched now.
std::string ReceivableDate(Call& call) {
    const int64_t last = ServerClock::ReadDate(LastDate(call));
    const int64_t now = call.Clock.Now(); // earlier than "last" if this machine's clock was ahead then
    return now < last || now >= last + Pause ? "" : ServerClock::DateText(last + Pause);
}

void GetHomeData(Call& call) {
    Json::Value& data = call.Reply["advertisingData"];
    data["masterId"] = HomeReward;
    data["fromDate"] = "20200101000000";
    data["toDate"] = "20991231235959";
    data["lastReceivedDate"] = LastDate(call);
    data["receivableDate"] = ReceivableDate(call);
    for (const Reward& reward : Rewards) {
        Json::Value& row = call.Reply["advertisingRewardLineup"].append(ToJson(reward));
        row["rarity"] = RarityOf(call.Master, reward.Kind, reward.Id);
    }
}

void GetWatchReward(Call& call) {
    if (call.Number("masterId") != HomeReward) throw Refusal(Status::Expired);
    if (!ReceivableDate(call).empty()) throw Refusal(Status::AdvertisingRewardOverLimitCount);
    const Reward& reward = Rewards[Roll(0, static_cast<int>(std::size(Rewards)) - 1)];
    SendPresent(call, reward.Kind, reward.Id, reward.Count, Reason::Video);
    call.Player.ChangeUnsent("lastVideo")[0u] = call.Clock.DateText();
    Count(call, PlayerAction::VideoWatched);
    call.Reply["advertisingWatchReward"] = ToJson(reward);
}

const Category advertising{"advertising", {{"getHomeData", GetHomeData}, {"getWatchReward", GetWatchReward}}};

} // namespace

} // namespace Server
