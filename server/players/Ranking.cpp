#include "server/players/Ranking.h"

#include "server/calls/Call.h"
#include "server/players/OtherPlayers.h"
#include "server/storage/Database.h"
#include "server/storage/JsonText.h"

#include <algorithm>

namespace Server {

namespace {

constexpr size_t PartySize = 5;

Json::Value CardOf(Call& call, const CrowdPlayer& player) {
    Json::Value card;
    Describe(player, card);
    card["party"] = Json::arrayValue;
    for (const int id : PartyOf(call, player, PartySize)) card["party"].append(id);
    return card;
}

} // namespace

Ranking::Ranking(Call& call, std::string contest, const std::function<int(const CrowdPlayer&)>& pointsOf)
    : m_call(call), m_contest(std::move(contest)) {
    for (CrowdPlayer& player : Crowd(call))
        if (const int points = pointsOf(player); points > 0) m_crowd.emplace_back(points, std::move(player));
    std::ranges::stable_sort(m_crowd, std::greater(), [](const auto& entry) { return entry.first; });
}

void Ranking::Enter(int points, Json::Value card) {
    Describe(m_call, m_call.Player, card);
    m_call.Database.Execute(
        "INSERT OR REPLACE INTO standings(contest, user_id, points, card) VALUES (?, ?, ?, ?)",
        {m_contest, m_call.Player.Id(), int64_t{points}, WriteJson(card)});
}

// Merges two lists that both begin with the most points: the real players in the database and the simulated
// ones.
std::vector<Ranking::Row> Ranking::From(int place, int count) {
    const int64_t last = int64_t{place} + count - 1;
    Rows real = m_call.Database.Query("SELECT points, card, user_id FROM standings WHERE contest = ? "
                                      "ORDER BY points DESC, user_id LIMIT ?",
                                      {m_contest, last});
    bool hasReal = real.Next();
    auto simulated = m_crowd.begin();
    std::vector<Row> found;
    Row row{};
    for (int position = 1; position <= last && (hasReal || simulated != m_crowd.end()); ++position) {
        const bool isReal = hasReal && (simulated == m_crowd.end() || real.Integer(0) >= simulated->first);
        const int points = isReal ? static_cast<int>(real.Integer(0)) : simulated->first;
        const bool sharesPlace = position > 1 && points == row.Points;
        if (!sharesPlace) row = {.Place = position, .Points = points};
        if (position >= place) {
            row.Card = isReal ? ReadJson(real.Text(1)) : CardOf(m_call, simulated->second);
            // Cards stored by earlier versions of the server may show an outdated level.
            if (isReal && real.Integer(2) == m_call.Player.Id()) Describe(m_call, m_call.Player, row.Card);
            found.push_back(row);
        }
        if (isReal)
            hasReal = real.Next();
        else
            ++simulated;
    }
    return found;
}

int Ranking::PlaceFor(int points) {
    Rows better = m_call.Database.Query("SELECT count(*) FROM standings WHERE contest = ? AND points > ?",
                                        {m_contest, int64_t{points}});
    better.Next();
    const auto betterSimulated =
        std::ranges::count_if(m_crowd, [points](const auto& entry) { return entry.first > points; });
    return static_cast<int>(better.Integer(0) + betterSimulated) + 1;
}

int Ranking::PointsOf(const std::string& userCd) {
    for (const auto& [points, player] : m_crowd)
        if (std::to_string(player.Id) == userCd) return points;
    Rows own = m_call.Database.Query("SELECT points FROM standings WHERE contest = ? AND user_id = ?",
                                     {m_contest, userCd});
    return own.Next() ? static_cast<int>(own.Integer(0)) : 0;
}

int Ranking::PlaceOf(const std::string& userCd) {
    const int points = PointsOf(userCd);
    return points > 0 ? PlaceFor(points) : 0;
}

void Ranking::RefreshCards(Call& call) {
    Json::Value details;
    Describe(call, call.Player, details);
    call.Database.Execute("UPDATE standings SET card = json_patch(card, ?) WHERE user_id = ?",
                          {WriteJson(details), call.Player.Id()});
}

void Ranking::RemovePlayer(Call& call) {
    call.Database.Execute("DELETE FROM standings WHERE user_id = ?", {call.Player.Id()});
}

void Ranking::SummarizeParties(Json::Value& reply) {
    constexpr int topPlayers = 100;
    std::map<int, int> counts; // by character
    const std::vector<Row> rows = From(1, topPlayers);
    for (const Row& row : rows)
        for (const Json::Value& id : row.Card["party"]) ++counts[id.asInt()];
    reply["userCount"] = Json::Int(rows.size());
    reply["summary"] = Json::arrayValue;
    for (const auto& [id, count] : counts) {
        Json::Value& row = reply["summary"].append(Json::objectValue);
        row["masterId"] = id;
        row["count"] = count;
    }
}

} // namespace Server
