#pragma once

#include "server/players/Crowd.h"

#include <functional>
#include <map>

namespace Server {

// Who stands where in a contest for points: the crowd as the clock tells, and the real players by a short
// record each, so that nobody's belongings have to be read.
//
//     Ranking ranking(call, "boss:5002", [](const CrowdPlayer& player) { return player.Level * 120; });
//     ranking.Enter(points, card); // the asking player, after each battle
//     ranking.From(1, 50);  ranking.PlaceOf(userCd);
class Ranking {
public:
    struct Row {
        int Place; // from 1
        int Points;
        // Who it is, as Describe tells; the fighters' numbers as "party"; what else they have entered with.
        Json::Value Card;
    };

    // Those of the crowd without points haven't taken part.
    Ranking(Call& call, std::string contest, const std::function<int(const CrowdPlayer&)>& pointsOf);

    void Enter(int points, Json::Value card);

    std::vector<Row> From(int place, int count);
    int PointsOf(const std::string& userCd); // 0: hasn't taken part
    int PlaceOf(const std::string& userCd);  // the same
    int PlaceFor(int points);                // of somebody who had so many

    static void DescribeAnew(Call& call); // who has another name or leader now
    static void LeaveAll(Call& call);     // who has gone for good

    // How many players take a character along, of the first hundred: "userCount" and "summary".
    void SummarizeParties(Json::Value& reply);

private:
    Call& m_call;
    std::string m_contest;
    std::vector<std::pair<int, CrowdPlayer>> m_crowd; // by points, most first
};

} // namespace Server
