#include "server/players/LoginBonuses.h"

#include "server/calls/Call.h"
#include "server/players/Presents.h"

#include <algorithm>

namespace Server {

namespace {

enum Type { Monthly = 1, Comeback = 3, MonthsGift = 4, Sold = 5 };
constexpr size_t Day = 8, Month = 6; // lengths of "yyyyMMdd" and "yyyyMM"
constexpr int64_t Away = 14 * 24 * 3600;

// The player's progress on a sheet: the number of days, the date of the last one, and whether its reward is
// still new to the game.
struct Note {
    int Count = 0;
    std::string LastDate;
    bool IsUntold = false;
};

// Monthly sheets have a note for each month, so that they continue after a day on which this machine's clock
// was wrong.
bool IsOf(Call& call, const Json::Value& sheet, const Json::Value& note) {
    const int type = sheet["login_bonus_type"].asInt();
    return note["loginBonusId"] == sheet["login_bonus_id"] &&
           ((type != Monthly && type != MonthsGift) ||
            note["lastDate"].asString().substr(0, Month) == call.Clock.DateText().substr(0, Month));
}

Note ReadNote(Call& call, const Json::Value& sheet) {
    for (const Json::Value& note : call.Player.Read("loginBonuses")) {
        if (!IsOf(call, sheet, note)) continue;
        const std::string last = note["lastDate"].asString();
        const bool isOver = last < sheet["from_date"].asString();
        return {isOver ? 0 : note["loginCount"].asInt(), last, !isOver && note["isUntold"].asBool()};
    }
    return {};
}

void WriteNote(Call& call, const Json::Value& sheet, const Note& note) {
    Json::Value& notes = call.Player.ChangeUnsent("loginBonuses");
    Json::ArrayIndex place = 0;
    while (place < notes.size() && !IsOf(call, sheet, notes[place])) ++place;
    // The newest note goes first, as older versions of the server only know a sheet's first note.
    if (place == notes.size()) notes.insert(place = 0, Json::objectValue);
    Json::Value& entry = notes[place];
    entry["loginBonusId"] = sheet["login_bonus_id"];
    entry["loginCount"] = note.Count;
    entry["lastDate"] = note.LastDate;
    entry["isUntold"] = note.IsUntold;
}

void Give(Call& call, const Json::Value& sheet, int day) {
    const std::string words = sheet["login_bonus_name"].asString() + "," + std::to_string(day);
    for (const Json::Value& reward : call.Master.Table("loginBonus", "LoginBonusReward"))
        if (reward["login_bonus_id"] == sheet["login_bonus_id"] && reward["login_count"] == day)
            SendPresent(call, reward["login_item_kind"].asInt(), reward["login_item_id"].asInt(),
                        reward["login_item_amount"].asInt(), static_cast<Reason>(sheet["reasonCd"].asInt()),
                        words);
}

int64_t LastVisit(Call& call) {
    std::string last;
    for (const Json::Value& note : call.Player.Read("loginBonuses"))
        if (const std::string date = note["lastDate"].asString(); date <= call.Clock.DateText())
            last = std::max(last, date);
    return ServerClock::ReadDate(last);
}

// Some sheets start only for players who return after a long time, or who have bought them.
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

} // namespace

void GiveLoginBonuses(Call& call) {
    call.Reply["loginBonus"] = Json::arrayValue;
    if (call.Player.Read("user")["isFinishedTutorial"] == 0) return; // only after the tutorial
    const int64_t last = LastVisit(call);
    const bool isBack = last > 0 && call.Clock.Now() - last >= Away;
    for (const Json::Value& sheet : call.Master.Table("loginBonus", "LoginBonusMain")) {
        if (!call.IsOpen(sheet)) continue;
        Note note = ReadNote(call, sheet);
        if (!HasBegun(call, sheet, note, isBack)) continue;
        if (isBack && sheet["login_bonus_type"].asInt() == Comeback) note.Count = 0;
        const std::string now = call.Clock.DateText();
        const bool isComplete = note.Count >= sheet["login_bonus_days"].asInt();
        const bool isNew = note.LastDate.substr(0, Day) != now.substr(0, Day) && !isComplete;
        if (isNew) {
            note = {note.Count + 1, now, true};
            WriteNote(call, sheet, note);
            Give(call, sheet, note.Count);
        }
        if (!note.IsUntold && isComplete && sheet["login_bonus_type"].asInt() != Monthly) continue;
        Json::Value& told = call.Reply["loginBonus"].append(Json::objectValue);
        told["loginBonusId"] = sheet["login_bonus_id"];
        told["loginCount"] = note.Count;
        told["isReceived"] = note.IsUntold ? 1 : 0;
    }
}

void SendLoginBonuses(Call& call) {
    GiveLoginBonuses(call);
    for (const Json::Value& told : call.Reply["loginBonus"]) {
        if (told["isReceived"] != 1) continue;
        for (Json::Value& note : call.Player.ChangeUnsent("loginBonuses"))
            if (note["loginBonusId"] == told["loginBonusId"]) note["isUntold"] = false;
    }
}

bool IsSheetRunning(Call& call, int conditionId) {
    const Json::Value& sheet =
        call.Master.Find("loginBonus", "LoginBonusMain", "open_condition_id", conditionId);
    return call.Player.Find("loginBonuses", "loginBonusId", sheet["login_bonus_id"]) &&
           ReadNote(call, sheet).Count < sheet["login_bonus_days"].asInt();
}

void BeginSheet(Call& call, int conditionId) {
    const Json::Value& sheet =
        call.Master.Find("loginBonus", "LoginBonusMain", "open_condition_id", conditionId);
    if (!sheet.isObject()) throw Refusal(Status::InvalidParameter);
    // If the player bought it twice, the remaining rewards of the first one are given at once.
    if (IsSheetRunning(call, conditionId))
        for (int day = ReadNote(call, sheet).Count; day < sheet["login_bonus_days"].asInt();)
            Give(call, sheet, ++day);
    WriteNote(call, sheet, {});
    GiveLoginBonuses(call);
}

} // namespace Server
