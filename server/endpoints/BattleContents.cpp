#include "server/calls/Call.h"
#include "server/calls/Category.h"

namespace Server {

namespace {

constexpr int SoloRaid = 4, TeamRaid = 5; // area_ids of the table BattleArea

void GetList(Call& call) {
    Json::Value& areas = call.Reply["battleArea"] = Json::arrayValue;
    const RaidPeriod raid = call.Raids.At(call.Clock.Now());
    const int areaOfRaid = raid.Type == RaidType::InTeams ? TeamRaid : SoloRaid;
    for (const Json::Value& row : call.Master.Table("battleContents", "BattleArea")) {
        if (row["area_id"] == TeamRaid && raid.Type == RaidType::Alone) continue; // this raid has no teams

        Json::Value period;
        period["battleAreaOpenDateId"] = row["area_id"];
        period["fromDate"] = row["from_date"];
        period["toDate"] = row["to_date"];
        period["toDateEnd"] = row["to_date_end"];
        if (row["area_id"] == areaOfRaid) {
            period["fromDate"] = ServerClock::DateText(raid.EntryFrom);
            period["toDate"] = ServerClock::DateText(raid.To); // the game counts down to this
            period["toDateEnd"] = ServerClock::DateText(raid.ToEnd);
        }

        Json::Value area;
        area["battleAreaId"] = row["area_id"];
        area["battleAreaOpenType"] = row["open_type"];
        area["battleAreaOpenConditions"] = row["open_condition"];
        area["battleAreaOpenDateIds"] = row["area_id"].asString();
        area["battleAreaOpenDates"].append(period);
        areas.append(area);
    }
}

const Category battleContents{"battleContents", {{"getList", GetList}}};

} // namespace

} // namespace Server
