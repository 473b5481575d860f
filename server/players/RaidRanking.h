#pragma once

#include <cstdint>
#include <vector>

namespace Server {

class Database;

// Ranks the players who fought one of a team's bosses, or the whole raid, by points. Each fighter has a
// database row, so that a lookup among ten thousand costs hardly more than among ten.
//
//     RaidRanking ranking(call.Database, team, boss.Number);
//     ranking.Add(userId, points, RaidRanking::RewardOwed);
//     ranking.From(1, 20);  ranking.PlaceOf(userId);
class RaidRanking {
public:
    struct Fighter {
        int64_t UserId;
        int64_t Points;
        int Battles;
    };
    static constexpr int OfTheWholeRaid = 0; // in place of a boss's number
    enum Reward { NoReward, RewardOwed };    // whether the place earns a reward once the boss has fallen

    RaidRanking(Database& database, int teamId, int boss)
        : m_database(database), m_team(teamId), m_boss(boss) {}

    void Add(int64_t userId, int64_t points, Reward reward); // after a battle

    int Count() const;
    int BattlesOf(int64_t userId) const;
    int PlaceOf(int64_t userId) const;                             // from 1; 0: hasn't fought
    std::vector<Fighter> From(int64_t place, int64_t count) const; // most points first

    static void RemovePlayer(Database& database, int64_t userId); // call it when the account is closed

private:
    Database& m_database;
    int64_t m_team, m_boss;
};

} // namespace Server
