#include "server/players/Pass.h"

#include "server/calls/Call.h"
#include "server/players/Belongings.h"
#include "server/players/Missions.h"
#include "server/players/Presents.h"

#include <algorithm>

namespace Server {

namespace {

// The player's progress, stored under the names that the reply uses.
constexpr const char* Standing = "battlePass";
constexpr const char* Tasks = "battlePassMissions";
constexpr const char* Paid = "battlePassReceivedRewards"; // for each track, the last rank rewarded
constexpr const char* Before = "battlePassBefore";        // the same three for the previous pass

enum Track { Free = 1, Golden = 2 };
constexpr int EveryDay = 1; // a task's reset_type
constexpr int MaxCount = 999'999'999;

void PayTrack(Call& call, Json::Value& paid, int points) {
    // The golden track has the same rank thresholds as the free one, row for row.
    const Json::Value& rewards = call.Master.Table("battlePass", "BattlePassRewardGroup");
    std::vector<int> thresholds;
    for (const Json::Value& row : rewards)
        if (row["battle_pass_reward_group_id"] == paid["ranksOf"])
            thresholds.push_back(row["archive_point"].asInt());
    const auto reached =
        std::ranges::count_if(thresholds, [&](int threshold) { return threshold <= points; });
    int rank = 0;
    for (const Json::Value& row : rewards) {
        if (row["battle_pass_reward_group_id"] != paid["rewardGroupId"]) continue;
        ++rank;
        const bool isPaid = rank <= paid["progress"].asInt();
        if (rank > reached || isPaid) continue;
        SendPresent(call, row["item_kind"].asInt(), row["item_id"].asInt(), row["count"].asInt(),
                    Reason::Pass);
        paid["progress"] = rank;
    }
}

void PayRewards(Call& call) {
    const Json::Value& standing = call.Player.Read(Standing);
    if (!standing.isObject()) return;
    Json::Value tracks = call.Player.Read(Paid);
    for (Json::Value& paid : tracks)
        if (paid["passRank"].asInt() == Free || standing["passRank"].asInt() == Golden)
            PayTrack(call, paid, standing["totalPoint"].asInt());
    if (tracks != call.Player.Read(Paid)) call.Player.ChangeUnsent(Paid) = tracks;
}

// Starts the player on a new pass, after paying what the last one still owes. Going back to the previous
// pass, which happens after this machine's clock was wrong, restores its progress.
void Join(Call& call, const Json::Value& pass) {
    const auto isOfThisPass = [&pass](const Json::Value& standing) {
        return standing.isObject() && standing["masterId"] == pass["battle_pass_id"] &&
               standing["since"] == pass["from_date"];
    };
    if (isOfThisPass(call.Player.Read(Standing))) return;
    PayRewards(call);

    const Json::Value previous = call.Player.Read(Before); // a copy: the record now gets the current progress
    Json::Value& current = call.Player.ChangeUnsent(Before) = Json::objectValue;
    for (const char* record : {Standing, Tasks, Paid}) current[record] = call.Player.Read(record);
    if (previous.isObject() && isOfThisPass(previous[Standing])) {
        for (const char* record : {Standing, Tasks, Paid})
            call.Player.ChangeUnsent(record) = previous[record];
        return;
    }

    Json::Value& standing = call.Player.ChangeUnsent(Standing) = Json::objectValue;
    standing["masterId"] = pass["battle_pass_id"];
    standing["since"] = pass["from_date"];
    standing["passRank"] = Free;
    standing["totalPoint"] = 0;
    standing["lastModified"] = call.Clock.DateText();
    call.Player.ChangeUnsent(Tasks) = Json::arrayValue;
    Json::Value& tracks = call.Player.ChangeUnsent(Paid) = Json::arrayValue;
    for (const auto& [track, column] :
         {std::pair(Free, "reward_group_id"), {Golden, "upgrade_reward_group_id"}}) {
        Json::Value& paid = tracks.append(Json::objectValue);
        paid["rewardGroupId"] = pass[column];
        paid["ranksOf"] = pass["reward_group_id"];
        paid["passRank"] = track;
        paid["progress"] = 0;
    }
}

Json::Value& TaskOf(Call& call, const Json::Value& pass, const Json::Value& row) {
    Json::Value& tasks = call.Player.ChangeUnsent(Tasks);
    for (Json::Value& task : tasks)
        if (task["missionId"] == row["mission_id"]) return task;
    Json::Value& task = tasks.append(Json::objectValue);
    task["battlePassId"] = pass["battle_pass_id"];
    task["missionId"] = row["mission_id"];
    task["missionAchieve"] = row["mission_achieve"];
    task["clearCount"] = task["receiveCount"] = 0;
    return task;
}

void Advance(Call& call, const Json::Value& pass, const Json::Value& row, int times) {
    Json::Value& task = TaskOf(call, pass, row);
    const std::string now = call.Clock.DateText();
    const bool isFirstToday =
        task["lastModified"].asString().substr(0, DayLength) != now.substr(0, DayLength);
    if (row["reset_type"].asInt() == EveryDay && isFirstToday) task["clearCount"] = task["receiveCount"] = 0;
    // Stops at MaxCount.
    task["clearCount"] = std::min(task["clearCount"].asInt(), MaxCount - times) + times;
    task["lastModified"] = now;
    const bool isFinished = task["clearCount"].asInt() >= row["count"].asInt();
    const bool isRewarded = task["receiveCount"].asInt() > 0;
    if (!isFinished || isRewarded) return;

    task["receiveCount"] = 1;
    Json::Value& standing = call.Player.ChangeUnsent(Standing);
    standing["totalPoint"] = standing["totalPoint"].asInt() + row["amount"].asInt();
    standing["lastModified"] = now;
}

bool HasBegun(Call& call, const Json::Value& pass, const Json::Value& row) {
    const int64_t minutesToStart = row["start_require_time"].asInt64();
    return call.Clock.Now() >= ServerClock::ReadDate(pass["from_date"].asString()) + minutesToStart * Minute;
}

} // namespace

const Json::Value& OpenPass(Call& call) {
    for (const Json::Value& pass : call.Master.Table("battlePass", "BattlePassMain"))
        if (call.IsOpen(pass, "from_date", "to_date_end")) return pass;
    return Json::Value::nullSingleton();
}

void CountForPass(Call& call, PlayerAction action, int times) {
    const Json::Value& pass = OpenPass(call);
    if (pass.isNull() || !call.IsOpen(pass)) return; // only the results are still shown
    for (const Json::Value& row : call.Master.Table("battlePass", "BattlePassMissionGroup")) {
        if (row["battle_pass_mission_group_id"] != pass["battle_pass_mission_group_id"] ||
            row["mission_achieve"].asInt() != static_cast<int>(action) || !HasBegun(call, pass, row))
            continue;
        Join(call, pass);
        Advance(call, pass, row, times);
    }
}

void SendPass(Call& call) {
    const Json::Value& pass = OpenPass(call);
    if (pass.isNull() || pass["battle_pass_id"] != call.Number("battlePassId"))
        throw Refusal(Status::Expired);
    call.Reply["addPresents"] = Json::arrayValue;
    Join(call, pass);
    PayRewards(call);
    for (const char* record : {Standing, Tasks, Paid}) call.Reply[record] = call.Player.Read(record);
}

void UpgradePass(Call& call) {
    const Json::Value& pass = OpenPass(call);
    if (pass.isNull() || pass["battle_pass_id"] != call.Number("battlePassId") || !call.IsOpen(pass))
        throw Refusal(Status::Expired);
    Join(call, pass);
    Json::Value& standing = call.Player.ChangeUnsent(Standing);
    if (standing["passRank"].asInt() == Golden || standing["passRank"] != call.Number("currentPassRank"))
        throw Refusal(Status::NotMatchCondition);
    Spend(call, pass["upgrade_require_item_kind"].asInt(), pass["upgrade_require_item_id"].asInt(),
          pass["upgrade_require_cost"].asInt());
    standing["passRank"] = Golden;
    SendPass(call);
}

} // namespace Server
