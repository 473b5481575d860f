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
constexpr int64_t TimeBetweenVideos = 4 * Hour;

// The possible rewards for a video, all equally likely. The game lists them by rarity.
constexpr Reward Rewards[] = {
    {500, 107, 1},      // a character
    {100, 1000000, 30}, // crystals
    {402, 4020001, 1},  // a ticket for a draw
    {425, 4250000, 2},  // books that train special skills
    {301, 3010002, 1},  // a stamina potion
    {200, 1001, 3000},  // gold
    {433, 4330000, 3},  // cookies that raise loyalty
    {460, 4600000, 5},  // shards for awakenings
    {511, 5110001, 10}, // wood for equipment
};

Json::Value ToJson(const Reward& reward) {
    Json::Value json;
    json["itemKind"] = reward.Kind;
    json["itemId"] = reward.Id;
    json["amount"] = reward.Count;
    return json;
}

// When the player last watched a video; empty if never. The record is a list with this one date.
std::string LastVideoDate(Call& call) {
    return call.Player.Read("lastVideo")[0u].asString();
}

// When the next video may be watched; empty if one may be watched now.
std::string ReceivableDate(Call& call) {
    const int64_t last = ServerClock::ReadDate(LastVideoDate(call));
    const int64_t next = last + TimeBetweenVideos;
    const int64_t now = call.Clock.Now();
    const bool wasClockAhead = now < last; // when the last video was watched; nobody has to wait for that
    return wasClockAhead || now >= next ? "" : ServerClock::DateText(next);
}

void GetHomeData(Call& call) {
    Json::Value& data = call.Reply["advertisingData"];
    data["masterId"] = HomeReward;
    data["fromDate"] = "20200101000000"; // always open
    data["toDate"] = "20991231235959";
    data["lastReceivedDate"] = LastVideoDate(call);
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
    call.Player.ChangeUnsent("lastVideo")[0u] = call.Clock.DateText(); // a list with this one date
    Count(call, PlayerAction::VideoWatched);
    call.Reply["advertisingWatchReward"] = ToJson(reward);
}

const Category advertising{"advertising", {{"getHomeData", GetHomeData}, {"getWatchReward", GetWatchReward}}};

} // namespace

} // namespace Server
