#include "server/calls/Call.h"
#include "server/calls/Category.h"
#include "server/players/Belongings.h"
#include "server/storage/Database.h"

#include <algorithm>
#include <map>

namespace Server {

namespace {

constexpr int MaxVotesAtOnce = 99;

const Json::Value& VoteOf(Call& call) {
    const Json::Value& vote = call.Master.Find("vote", "VoteMain", "master_id", call.Number("masterId"));
    if (vote.isNull() || !call.IsOpen(vote, "from_date", "to_date_end"))
        throw Refusal(Status::VotePlaceExpired);
    return vote;
}

// The votes of the simulated players so far. They grow every hour, at a different pace for each candidate.
int VotesOfCrowd(Call& call, const Json::Value& vote, int characterId) {
    const int64_t begin = ServerClock::ReadDate(vote["from_date"].asString());
    const int64_t end = std::min(call.Clock.Now(), ServerClock::ReadDate(vote["to_date"].asString()));
    const int64_t hours = std::max<int64_t>(end - begin, 0) / Hour;
    // From 3 to 25. It looks random, but must be the same in every call, or the results would jump.
    const int64_t votesInTwoHours = 3 + (characterId * 37 + vote["list_group_id"].asInt() * 11) % 23;
    const int votesAtBegin = characterId % 17;
    return static_cast<int>(hours * votesInTwoHours / 2 + votesAtBegin);
}

// Names one month's vote in the players' records: each month reuses the row, with new dates.
std::string KeyOf(const Json::Value& vote) {
    return vote["master_id"].asString() + ":" + vote["from_date"].asString();
}

// The player's own votes by candidate. They start from zero for each month's vote.
Json::Value& OwnVotes(Call& call, const Json::Value& vote) {
    Json::Value& notes = call.Player.ChangeUnsent("votes");
    const std::string key = KeyOf(vote);
    if (!notes.isObject() || notes["vote"] != key) {
        notes = Json::objectValue;
        notes["vote"] = key;
    }
    return notes["counts"];
}

// The votes of all other real players, by candidate.
std::map<std::string, int> VotesOfOthers(Call& call, const Json::Value& vote) {
    Rows rows = call.Database.Query(
        "SELECT counts.key, sum(counts.value) FROM progress, json_each(progress.value, '$.counts') AS counts "
        "WHERE name = 'votes' AND user_id <> ? AND json_extract(progress.value, '$.vote') = ? "
        "GROUP BY counts.key",
        {call.Player.Id(), KeyOf(vote)});
    std::map<std::string, int> votes;
    while (rows.Next()) votes[rows.Text(0)] = static_cast<int>(rows.Integer(1));
    return votes;
}

void SendSummary(Call& call, const Json::Value& vote) {
    const Json::Value& own = OwnVotes(call, vote); // null before the first vote
    std::map<std::string, int> others = VotesOfOthers(call, vote);
    call.Reply["summary"] = Json::arrayValue;
    for (const Json::Value& candidate : call.Master.Table("vote", "VoteList")) {
        if (candidate["list_group_id"] != vote["list_group_id"]) continue;
        const std::string id = candidate["character_id"].asString();
        const int ownCount = own.isObject() ? own[id].asInt() : 0;
        Json::Value& entry = call.Reply["summary"].append(Json::objectValue);
        entry["characterId"] = candidate["character_id"];
        entry["count"] = VotesOfCrowd(call, vote, candidate["character_id"].asInt()) + others[id] + ownCount;
    }
}

void GetVoteData(Call& call) {
    const Json::Value& vote = VoteOf(call);
    const int64_t end = ServerClock::ReadDate(vote["to_date"].asString()), now = call.Clock.Now();
    const bool isCounting = end < now && now <= end + vote["aggregate_time"].asInt64();
    if (isCounting) throw Refusal(Status::VoteAggregating);
    SendSummary(call, vote);
}

void PerformVote(Call& call) {
    const Json::Value& vote = VoteOf(call);
    if (!call.IsOpen(vote)) throw Refusal(Status::VotePerformExpired);
    const int characterId = call.Number("characterId"), count = call.Number("count");
    const bool isCandidate =
        std::ranges::any_of(call.Master.Table("vote", "VoteList"), [&](const Json::Value& candidate) {
            return candidate["list_group_id"] == vote["list_group_id"] &&
                   candidate["character_id"] == characterId;
        });
    if (!isCandidate || count < 1 || count > MaxVotesAtOnce) throw Refusal(Status::InvalidParameter);
    SpendItem(call, vote["vote_item_id"].asInt(), count);
    Json::Value& votes = OwnVotes(call, vote)[std::to_string(characterId)];
    votes = votes.asInt() + count;
    SendSummary(call, vote);
}

const Category vote{"vote", {{"getVoteData", GetVoteData}, {"performVote", PerformVote}}};

} // namespace

} // namespace Server
