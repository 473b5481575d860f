#pragma once

#include "server/players/Crowd.h"

#include <functional>
#include <map>

namespace Server {

// Ranks the players of a contest by points. Simulated players' points are computed from the time; real
// players have a short record each, so that their full data needn't be read.
//
//     Ranking ranking(call, "boss:5002", [](const CrowdPlayer& player) { return player.Level * 120; });
//     ranking.Enter(points, card); // adds or updates the calling player
//     ranking.From(1, 50);  ranking.PlaceOf(userCd);
class Ranking {
public:
    struct Row {
        int Place; // from 1
        int Points;
        // From Describe(), plus the fighters' master IDs as "party" and whatever was passed to Enter().
        Json::Value Card;
    };

    // Calls pointsOf at once for every simulated player. Those without points are left out.
    Ranking(Call& call, std::string contest, const std::function<int(const CrowdPlayer&)>& pointsOf);

    void Enter(int points, Json::Value card);

    std::vector<Row> From(int place, int count);
    int PointsOf(const std::string& userCd); // 0: hasn't taken part
    int PlaceOf(const std::string& userCd);  // the same
    int PlaceFor(int points);                // the place that this many points would earn

    static void RefreshCards(Call& call); // call it after a change of name, leader or level
    static void RemovePlayer(Call& call); // call it when the account is closed

    // Adds how many of the top 100 players use each character: "userCount" and "summary".
    void SummarizeParties(Json::Value& reply);

private:
    Call& m_call;
    std::string m_contest;
    std::vector<std::pair<int, CrowdPlayer>> m_crowd; // by points, most first
};

} // namespace Server
