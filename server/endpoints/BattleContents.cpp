#include "server/calls/Call.h"
#include "server/calls/Category.h"

namespace Server {

namespace {

void GetList(Call& call) {
    Json::Value& areas = call.Reply["battleArea"] = Json::arrayValue;
    for (const Json::Value& row : call.Master.Table("battleContents", "BattleArea")) {
        Json::Value period;
        period["battleAreaOpenDateId"] = row["area_id"];
        period["fromDate"] = row["from_date"];
        period["toDate"] = row["to_date"];
        period["toDateEnd"] = row["to_date_end"];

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
