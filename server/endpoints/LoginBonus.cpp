#include "server/calls/Call.h"
#include "server/calls/Category.h"
#include "server/players/Campaigns.h"
#include "server/players/LoginSheets.h"
#include "server/players/Presents.h"

#include <algorithm>

namespace Server {

namespace {

enum Type { Monthly = 1, Comeback = 3, Sold = 5 };
constexpr size_t Day = 8, Month = 6; // as far as a date's text tells them
constexpr int64_t Away = 14 * 24 * 3600;

// What the player notes of a sheet: how many days, and when the last of them was.
struct Note {
    int Count = 0;
    std::string LastDate;
};

Note ReadNote(Call& call, const Json::Value& sheet) {
    const Json::Value* note = call.Player.Find("loginBonuses", "loginBonusId", sheet["login_bonus_id"]);
    if (!note) return {};
    const std::string last = (*note)["lastDate"].asString();
    const bool isOver = last < sheet["from_date"].asString() ||
                        (sheet["login_bonus_type"].asInt() == Monthly &&
                         last.substr(0, Month) != call.Clock.DateText().substr(0, Month));
    return {isOver ? 0 : (*note)["loginCount"].asInt(), last};
}

void WriteNote(Call& call, const Json::Value& sheet, const Note& note) {
    Json::Value* old = call.Player.FindToChange("loginBonuses", "loginBonusId", sheet["login_bonus_id"]);
    Json::Value& entry = old ? *old : call.Player.ChangeUnsent("loginBonuses").append(Json::objectValue);
    entry["loginBonusId"] = sheet["login_bonus_id"];
    entry["loginCount"] = note.Count;
    entry["lastDate"] = note.LastDate;
}

int64_t LastVisit(Call& call) {
    std::string last;
    for (const Json::Value& note : call.Player.Read("loginBonuses"))
        last = std::max(last, note["lastDate"].asString());
    return ServerClock::ReadDate(last);
}

// Some sheets begin for those alone who have been away for long, or who have bought them.
bool HasBegun(Call& call, const Json::Value& sheet, const Note& note, bool isBack) {
    switch (sheet["login_bonus_type"].asInt()) {
    case Comeback:
        return isBack || note.Count > 0;
    case Sold:
        return call.Player.Find("loginBonuses", "loginBonusId", sheet["login_bonus_id"]) != nullptr;
    default:
        return true;
    }
}

void Give(Call& call, const Json::Value& sheet, int day) {
    const std::string reason = sheet["login_bonus_name"].asString() + "," + std::to_string(day);
    for (const Json::Value& reward : call.Master.Table("loginBonus", "LoginBonusReward"))
        if (reward["login_bonus_id"] == sheet["login_bonus_id"] && reward["login_count"] == day)
            SendPresent(call, reward["login_item_kind"].asInt(), reward["login_item_id"].asInt(),
                        reward["login_item_amount"].asInt(), sheet["reasonCd"].asInt(), reason);
}

// One day of each sheet a day. Asked again, it tells the same and gives nothing.
void GetLoginBonus(Call& call) {
    call.Reply["loginBonus"] = Json::arrayValue;
    const int64_t last = LastVisit(call);
    const bool isBack = last > 0 && call.Clock.Now() - last >= Away;
    for (const Json::Value& sheet : call.Master.Table("loginBonus", "LoginBonusMain")) {
        if (!IsOpen(call, sheet)) continue;
        Note note = ReadNote(call, sheet);
        if (!HasBegun(call, sheet, note, isBack)) continue;
        if (isBack && sheet["login_bonus_type"].asInt() == Comeback) note.Count = 0;
        const std::string now = call.Clock.DateText();
        const bool isNew = note.LastDate.substr(0, Day) != now.substr(0, Day) &&
                           note.Count < sheet["login_bonus_days"].asInt();
        if (isNew) {
            note = {note.Count + 1, now};
            WriteNote(call, sheet, note);
            Give(call, sheet, note.Count);
        }
        if (!isNew && note.Count >= sheet["login_bonus_days"].asInt() &&
            sheet["login_bonus_type"].asInt() != Monthly)
            continue;
        Json::Value& told = call.Reply["loginBonus"].append(Json::objectValue);
        told["loginBonusId"] = sheet["login_bonus_id"];
        told["loginCount"] = note.Count;
        told["isReceived"] = isNew ? 1 : 0;
    }
}

} // namespace

void OpenLoginSheet(Call& call, int id) {
    const Json::Value& sheet = call.Master.Find("loginBonus", "LoginBonusMain", "login_bonus_id", id);
    if (sheet.isNull()) throw Refusal(Status::InvalidParameter);
    WriteNote(call, sheet, {});
}

namespace {

const Category loginBonus{"loginBonus", {{"getLoginBonus", GetLoginBonus}}};

} // namespace

} // namespace Server
