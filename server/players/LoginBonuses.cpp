#include "server/players/LoginBonuses.h"

#include "server/calls/Call.h"
#include "server/players/Presents.h"

#include <algorithm>

namespace Server {

namespace {

enum Type { Monthly = 1, Comeback = 3, MonthsGift = 4, Sold = 5 };
constexpr int64_t LongAbsence = 2 * Week;

// The player's progress on a sheet: the number of days, the date of the last one, and whether its reward is
// still new to the game.
struct Note {
    int Count = 0;
    std::string LastDate;
    bool IsUntold = false;
};

// Monthly sheets have a note for each month, so that they continue after a day on which this machine's clock
// was wrong.
bool IsNoteOf(Call& call, const Json::Value& sheet, const Json::Value& note) {
    if (note["loginBonusId"] != sheet["login_bonus_id"]) return false;
    const int type = sheet["login_bonus_type"].asInt();
    if (type != Monthly && type != MonthsGift) return true;
    return note["lastDate"].asString().substr(0, MonthLength) == call.Clock.DateText().substr(0, MonthLength);
}

Note ReadNote(Call& call, const Json::Value& sheet) {
    for (const Json::Value& note : call.Player.Read("loginBonuses")) {
        if (!IsNoteOf(call, sheet, note)) continue;
        const std::string lastDate = note["lastDate"].asString();
        // The sheet may have been offered before, in a period that is over.
        if (lastDate < sheet["from_date"].asString()) return {.LastDate = lastDate};
        const bool isUntold = note["isUntold"].asBool();
        return {.Count = note["loginCount"].asInt(), .LastDate = lastDate, .IsUntold = isUntold};
    }
    return {};
}

void WriteNote(Call& call, const Json::Value& sheet, const Note& note) {
    Json::Value& notes = call.Player.ChangeUnsent("loginBonuses");
    Json::ArrayIndex place = 0;
    while (place < notes.size() && !IsNoteOf(call, sheet, notes[place])) ++place;
    if (place == notes.size()) {
        // The newest note goes first, as older versions of the server only know a sheet's first note.
        place = 0;
        notes.insert(place, Json::objectValue);
    }
    Json::Value& entry = notes[place];
    entry["loginBonusId"] = sheet["login_bonus_id"];
    entry["loginCount"] = note.Count;
    entry["lastDate"] = note.LastDate;
    entry["isUntold"] = note.IsUntold;
}

void GiveRewards(Call& call, const Json::Value& sheet, int day) {
    const auto reason = static_cast<Reason>(sheet["reasonCd"].asInt());
    const std::string parameters = sheet["login_bonus_name"].asString() + "," + std::to_string(day);
    for (const Json::Value& reward : call.Master.Table("loginBonus", "LoginBonusReward"))
        if (reward["login_bonus_id"] == sheet["login_bonus_id"] && reward["login_count"] == day)
            SendPresent(call, reward["login_item_kind"].asInt(), reward["login_item_id"].asInt(),
                        reward["login_item_amount"].asInt(), reason, parameters);
}

int64_t LastVisit(Call& call) {
    std::string last;
    for (const Json::Value& note : call.Player.Read("loginBonuses")) {
        const std::string date = note["lastDate"].asString();
        const bool isPossible = date <= call.Clock.DateText(); // false if the clock was wrong on that day
        if (isPossible) last = std::max(last, date);
    }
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
    const bool isBack = last > 0 && call.Clock.Now() - last >= LongAbsence;
    for (const Json::Value& sheet : call.Master.Table("loginBonus", "LoginBonusMain")) {
        if (!call.IsOpen(sheet)) continue;
        const int type = sheet["login_bonus_type"].asInt();
        Note note = ReadNote(call, sheet);
        if (!HasBegun(call, sheet, note, isBack)) continue;
        if (isBack && type == Comeback) note.Count = 0; // each return starts it anew

        const std::string now = call.Clock.DateText();
        const bool isFirstToday = note.LastDate.substr(0, DayLength) != now.substr(0, DayLength);
        const bool wasComplete = note.Count >= sheet["login_bonus_days"].asInt();
        if (isFirstToday && !wasComplete) {
            note = {.Count = note.Count + 1, .LastDate = now, .IsUntold = true};
            WriteNote(call, sheet, note);
            GiveRewards(call, sheet, note.Count);
        }

        // Once the last reward has been shown, only the monthly sheet stays in sight.
        if (wasComplete && !note.IsUntold && type != Monthly) continue;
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
        // With this reply, the game knows of the reward.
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
        for (int day = ReadNote(call, sheet).Count + 1; day <= sheet["login_bonus_days"].asInt(); ++day)
            GiveRewards(call, sheet, day);
    WriteNote(call, sheet, Note{});
    GiveLoginBonuses(call);
}

} // namespace Server
