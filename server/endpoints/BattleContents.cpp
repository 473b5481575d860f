#include "server/calls/Call.h"
#include "server/calls/Category.h"

namespace Server {

namespace {

constexpr int Raid = 4, RaidInTeams = 5;

// The two kinds of raids take turns.
void AddRaidDates(Call& call, const Json::Value& area, Json::Value& period) {
    const RaidPeriod raid = call.Raids.At(call.Clock.Now());
    const bool isOn = (raid.Type == RaidType::InTeams) == (area == RaidInTeams);
    period["fromDate"] = ServerClock::DateText(isOn ? raid.EntryFrom : raid.ToEnd + 1);
    period["toDate"] = period["toDateEnd"] = ServerClock::DateText(isOn ? raid.ToEnd : raid.ToEnd + 2);
}

void GetList(Call& call) {
    Json::Value& areas = call.Reply["battleArea"] = Json::arrayValue;
    for (const Json::Value& row : call.Master.Table("battleContents", "BattleArea")) {
        Json::Value period;
        period["battleAreaOpenDateId"] = row["area_id"];
        period["fromDate"] = row["from_date"];
        period["toDate"] = row["to_date"];
        period["toDateEnd"] = row["to_date_end"];
        if (row["area_id"] == Raid || row["area_id"] == RaidInTeams)
            AddRaidDates(call, row["area_id"], period);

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
