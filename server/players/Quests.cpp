#include "server/players/Quests.h"

#include "server/calls/Call.h"
#include "server/players/Belongings.h"
#include "server/players/Campaigns.h"
#include "server/players/Points.h"

#include <set>

namespace Server {

namespace {

Json::Value NewRecord(int questId) {
    Json::Value quest;
    quest["questId"] = questId;
    for (const char* count : {"playCount", "clearCount", "firstClearFlg", "downClearFlg", "noDownClearFlg",
                              "todayClearCount", "todaySkipCount"})
        quest[count] = 0;
    return quest;
}

void BeginDay(Call& call) {
    const std::string today = call.Clock.Today();
    if (call.Player.Read("questDay") == today) return;
    call.Player.ChangeUnsent("questDay") = today;
    for (Json::Value& quest : call.Player.ChangeUnsent("quests"))
        quest["todayClearCount"] = quest["todaySkipCount"] = 0;
}

} // namespace

const Json::Value& QuestRow(Call& call, int questId) {
    return call.Master.Find("quest", "QuestMain", "quest_id", questId);
}

Json::Value OpenQuests(Call& call) {
    BeginDay(call);
    std::set<int> known, cleared{0}; // 0: required by quests that are open from the start
    for (const Json::Value& quest : call.Player.Read("quests")) {
        known.insert(quest["questId"].asInt());
        if (quest["clearCount"].asInt() > 0) cleared.insert(quest["questId"].asInt());
    }
    Json::Value opened(Json::arrayValue);
    for (const Json::Value& row : call.Master.Table("quest", "QuestMain"))
        if (!known.contains(row["quest_id"].asInt()) && cleared.contains(row["open_quest_id"].asInt()))
            opened.append(NewRecord(row["quest_id"].asInt()));
    if (!opened.empty()) {
        Json::Value& quests = call.Player.ChangeUnsent("quests");
        for (const Json::Value& quest : opened) quests.append(quest);
    }
    return opened;
}

bool IsAreaOpen(Call& call, const Json::Value& area) {
    return call.Clock.IsDayOfWeek(area["day_of_week"].asInt()) && call.IsOpen(area, "start_at", "end_at") &&
           call.Clock.IsWithinHours(area["start_time_at"].asString(), area["end_time_at"].asString());
}

void CheckDailyLimit(Call& call, int questId) {
    const int limit = QuestRow(call, questId)["max_play_in_day"].asInt();
    const Json::Value* quest = call.Player.Find("quests", "questId", questId);
    if (quest && limit > 0 && (*quest)["todayClearCount"].asInt() >= limit)
        throw Refusal(Status::OverLimitCount);
}

Json::Value& QuestToPlay(Call& call, int questId) {
    BeginDay(call);
    const Json::Value& row = QuestRow(call, questId);
    if (!call.Player.Find("quests", "questId", questId) || row.isNull())
        throw Refusal(Status::NotMatchCondition);
    if (!IsAreaOpen(call, call.Master.Find("quest", "QuestArea", "area_id", row["area_id"])))
        throw Refusal(Status::Expired);
    CheckDailyLimit(call, questId);
    // Not with FindToChange(), which would add the whole list to the reply.
    for (Json::Value& quest : call.Player.ChangeUnsent("quests"))
        if (quest["questId"] == questId) return quest;
    throw Refusal(Status::NotMatchCondition);
}

void PayForQuest(Call& call, int questId, int times) {
    const Json::Value& row = QuestRow(call, questId);
    const int stamina = ApplyCampaigns(call, CampaignType::QuestStamina, row["stamina"].asInt(), questId);
    SpendPoints(call, Stamina, stamina * times, Status::NotEnoughStamina);
    if (const int item = row["sortie_item_id"].asInt())
        SpendItem(call, item, row["sortie_item_count"].asInt() * times);
}

Json::Value& QuestToSkip(Call& call, int questId, int count) {
    Json::Value& quest = QuestToPlay(call, questId);
    const Json::Value& row = QuestRow(call, questId);
    const bool hasAllStars =
        quest["firstClearFlg"] == 1 && quest["downClearFlg"] == 1 && quest["noDownClearFlg"] == 1;
    if (count < 1 || row["is_skip"].asInt() < 1 || !hasAllStars) throw Refusal(Status::NotMatchCondition);
    const auto isWithin = [&](const char* limitColumn, const char* todayCount) {
        const int limit = row[limitColumn].asInt(); // 0: none
        return limit < 1 || count <= limit - quest[todayCount].asInt();
    };
    if (!isWithin("max_skip_in_day", "todaySkipCount") || !isWithin("max_play_in_day", "todayClearCount"))
        throw Refusal(Status::OverLimitCount);
    return quest;
}

} // namespace Server
