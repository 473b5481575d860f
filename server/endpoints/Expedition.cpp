#include "server/calls/Call.h"
#include "server/calls/Category.h"
#include "server/players/Belongings.h"
#include "server/players/Campaigns.h"
#include "server/players/Dice.h"
#include "server/players/Growth.h"
#include "server/players/Missions.h"
#include "server/players/Presents.h"
#include "server/players/Whereabouts.h"

#include <algorithm>
#include <set>

namespace Server {

namespace {

constexpr size_t MembersNeeded = 5;

void ResetRecord(Json::Value& record) {
    record["deckCharacterCds"] = Json::arrayValue;
    record["startDate"] = record["endDate"] = "";
}

// Adds the missing records, so that the player has one for each expedition.
void OpenExpeditions(Call& call) {
    for (const Json::Value& row : call.Master.Table("expedition", "ExpeditionMain")) {
        if (call.Player.Find("expeditions", "expeditionId", row["expedition_id"])) continue;
        Json::Value record;
        record["expeditionId"] = row["expedition_id"];
        ResetRecord(record);
        call.Player.Change("expeditions").append(record);
    }
}

bool IsInProgress(const Json::Value& record) {
    return !record["endDate"].asString().empty();
}
bool IsBack(Call& call, const Json::Value& record) {
    return IsInProgress(record) && record["endDate"].asString() <= call.Clock.DateText();
}

Json::Value& RecordOf(Call& call) {
    OpenExpeditions(call); // the player has no record of new ones yet
    Json::Value* record =
        call.Player.FindToChange("expeditions", "expeditionId", call.Number("expeditionId"));
    if (!record) throw Refusal(Status::InvalidParameter);
    return *record;
}

void CheckMembers(Call& call, const std::vector<std::string>& codes) {
    const bool hasDuplicates = std::set(codes.begin(), codes.end()).size() != codes.size();
    if (codes.size() != MembersNeeded || hasDuplicates) throw Refusal(Status::InvalidParameter);
    for (const std::string& code : codes) {
        if (!call.Player.Find("characters", "objectCd", code)) throw Refusal(Status::NotFoundCharacter);
        if (IsAway(call, code)) throw Refusal(Status::AlreadyStartedAnotherExpedition);
        if (IsInDeck(call, code)) throw Refusal(Status::NotMatchCondition);
    }
}

void Start(Call& call) {
    Json::Value& record = RecordOf(call);
    const Json::Value& row =
        call.Master.Find("expedition", "ExpeditionMain", "expedition_id", record["expeditionId"]);
    if (IsInProgress(record)) throw Refusal(Status::AlreadyStartedExpedition);
    const Json::Value* quest = call.Player.Find("quests", "questId", row["open_quest_id"]);
    if (!quest || (*quest)["clearCount"].asInt() == 0) throw Refusal(Status::NotMatchCondition);
    const std::vector<std::string> codes = call.Codes("characterCds");
    CheckMembers(call, codes);

    SpendGold(call, ApplyCampaigns(call, CampaignType::ExpeditionStartGold, row["cost_gold"].asInt()));
    for (const std::string& code : codes) record["deckCharacterCds"].append(code);
    record["startDate"] = call.Clock.DateText();
    const int seconds = ApplyCampaigns(call, CampaignType::ExpeditionStartTime, row["need_time"].asInt());
    record["endDate"] = ServerClock::DateText(call.Clock.Now() + seconds);
}

// Ends an expedition: its finds go to the present box, and its members gain experience. Returns the finds.
Json::Value FinishExpedition(Call& call, Json::Value& record) {
    const Json::Value& id = record["expeditionId"];
    const Json::Value& gains = call.Master.Find("stage", "Expedition", "expedition_id", id);
    for (Json::Value& character : call.Player.Change("characters")) {
        const bool isMember = std::ranges::count(record["deckCharacterCds"], character["objectCd"]) > 0;
        if (!isMember) continue;
        GainExperience(call, character, gains["character_exp"].asInt());
        GainMastery(call, character, gains["mastery_point"].asInt());
    }

    Json::Value rewards(Json::arrayValue);
    const std::string title =
        call.Master.Find("expedition", "ExpeditionMain", "expedition_id", id)["title"].asString();
    for (const Json::Value& row : call.Master.Table("stage", "ExpeditionReward")) {
        if (row["expedition_id"] != id) continue;
        const bool isFound = Roll(1, 100) <= row["rate"].asInt();
        if (!isFound) continue;
        Json::Value reward;
        reward["itemKind"] = row["item_kind"];
        reward["masterId"] = row["item_id"];
        reward["count"] = Roll(row["count_min"].asInt(), row["count_max"].asInt());
        SendPresent(call, reward["itemKind"].asInt(), reward["masterId"].asInt(), reward["count"].asInt(),
                    Reason::Expedition, title);
        rewards.append(reward);
    }
    ResetRecord(record);
    return rewards;
}

void End(Call& call) {
    Json::Value& record = RecordOf(call);
    if (!IsInProgress(record)) throw Refusal(Status::AlreadyEndedExpedition);
    if (!IsBack(call, record)) throw Refusal(Status::NotEndedExpeditionTime);
    call.Reply["addPresents"] = Json::arrayValue;
    call.Reply["rewards"] = FinishExpedition(call, record);
    UpdateMissions(call); // some ask for a character's level
}

void CollectEnd(Call& call) {
    call.Reply["addPresents"] = call.Reply["collectRewards"] = Json::arrayValue;
    for (Json::Value& record : call.Player.Change("expeditions")) {
        if (!IsBack(call, record)) continue;
        Json::Value result;
        result["expeditionId"] = record["expeditionId"];
        result["rewards"] = FinishExpedition(call, record);
        call.Reply["collectRewards"].append(result);
    }
    if (call.Reply["collectRewards"].empty()) throw Refusal(Status::NotFoundCollectEndAbleExpedition);
    UpdateMissions(call);
}

// Spends gems, so that the members are back at once. End() then brings the finds.
void ImmediateComplete(Call& call) {
    Json::Value& record = RecordOf(call);
    if (!IsInProgress(record) || IsBack(call, record)) throw Refusal(Status::AlreadyEndedExpedition);
    const int64_t secondsLeft = ServerClock::ReadDate(record["endDate"].asString()) - call.Clock.Now();
    const int secondsPerGem = std::max(call.Config(UserConfig::ExpeditionSecondsPerGem), 1);
    const int64_t gems = (secondsLeft + secondsPerGem - 1) / secondsPerGem; // rounded up
    SpendGems(call, static_cast<int>(gems));
    record["endDate"] = call.Clock.DateText();
}

// An expedition that is already back can't be cancelled: its rewards are waiting.
void Cancel(Call& call) {
    Json::Value& record = RecordOf(call);
    if (IsBack(call, record)) throw Refusal(Status::AlreadyEndedExpedition);
    ResetRecord(record);
}

// "getUserData" also sends the record "user", because that includes the current time.
const Category expedition{"expedition",
                          {{"getUserData", OpenExpeditions, {"expeditions", "user"}},
                           {"start", Start, {"expeditions"}},
                           {"end", End, {"expeditions"}},
                           {"collectEnd", CollectEnd, {"expeditions"}},
                           {"immediateComplete", ImmediateComplete, {"expeditions"}},
                           {"cancel", Cancel, {"expeditions"}}}};

} // namespace

} // namespace Server
