#include "server/players/OldRaid.h"

#include "server/calls/Call.h"
#include "server/players/Crowd.h"
#include "server/players/RaidRanking.h"

namespace Server {

namespace {

// No reward is owed to simulated players, to fighters who already got it, or for the whole raid's ranking.
void TakeFighters(Call& call, int64_t team, int64_t boss, const Json::Value& fighters) {
    for (const std::string& id : fighters.getMemberNames()) {
        if (call.Accounts.IsClosed(std::stoll(id))) continue;
        const Json::Value& fighter = fighters[id];
        const bool isOwed =
            boss != RaidRanking::OfTheWholeRaid && !fighter["isRewarded"].asBool() && !FindInCrowd(call, id);
        call.Database.Execute("INSERT INTO raid_fighters(team, boss, user_id, points, battles, is_owed) "
                              "VALUES (?, ?, ?, ?, ?, ?)",
                              {team, boss, std::stoll(id), fighter["points"].asInt64(),
                               fighter["battles"].asInt64(), int64_t{isOwed}});
    }
}

void TakeBoss(Call& call, int64_t team, int64_t number, const Json::Value& boss) {
    // The oldest records have no reward group. The boss's stage determines it, in both kinds of raid.
    const Json::Value& setting = call.Master.Find("raid", "RaidBossSettingGroup", "stage", boss["stage"]);
    const Json::Value rewards = boss.get("rewardGroup", setting["raid_ranking_reward_group"]);
    call.Database.Execute(
        "INSERT INTO raid_bosses(team, number, stage, level, loop, hp, damage, reward_group) "
        "VALUES (?, ?, ?, ?, ?, ?, ?, ?)",
        {team, number, boss["stage"].asInt64(), boss["level"].asInt64(), boss["loop"].asInt64(),
         boss["hp"].asInt64(), boss["damage"].asInt64(), rewards.asInt64()});
    TakeFighters(call, team, number, boss["fighters"]);
}

} // namespace

void MigrateOldRaid(Call& call, Player& world) {
    if (!world.Read("raid").isObject() || !world.Read("raid").isMember("teams")) return;
    Json::Value teams;
    world.ChangeUnsent("raid").removeMember("teams", &teams);
    for (const std::string& name : teams.getMemberNames()) {
        const Json::Value& team = teams[name];
        const int64_t id = std::stoll(name);
        int64_t number = team["defeats"].asInt64() + 1;
        TakeBoss(call, id, number, team["current"]);
        for (const Json::Value& boss : team["beaten"]) TakeBoss(call, id, --number, boss); // latest first
        TakeFighters(call, id, RaidRanking::OfTheWholeRaid, team["totals"]);
    }
    Json::Value& unpaid = world.ChangeUnsent("raidUnpaid");
    if (unpaid.isObject())
        for (const std::string& userId : unpaid.getMemberNames())
            for (const Json::Value& place : unpaid[userId])
                call.Database.Execute(
                    "INSERT INTO raid_places(user_id, reward_group, place) VALUES (?, ?, ?)",
                    {std::stoll(userId), place["group"].asInt64(), place["place"].asInt64()});
    unpaid = Json::arrayValue;
}

} // namespace Server
