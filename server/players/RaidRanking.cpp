#include "server/players/RaidRanking.h"

#include "server/storage/Database.h"

namespace Server {

void RaidRanking::Add(int64_t userId, int64_t points, Reward reward) {
    m_database.Execute("INSERT INTO raid_fighters(team, boss, user_id, points, battles, is_owed) "
                       "VALUES (?, ?, ?, ?, 1, ?) "
                       "ON CONFLICT DO UPDATE SET points = points + excluded.points, battles = battles + 1",
                       {m_team, m_boss, userId, points, int64_t{reward}});
}

int RaidRanking::Count() const {
    Rows rows =
        m_database.Query("SELECT count(*) FROM raid_fighters WHERE team = ? AND boss = ?", {m_team, m_boss});
    rows.Next();
    return static_cast<int>(rows.Integer(0));
}

int RaidRanking::BattlesOf(int64_t userId) const {
    Rows rows =
        m_database.Query("SELECT battles FROM raid_fighters WHERE team = ? AND boss = ? AND user_id = ?",
                         {m_team, m_boss, userId});
    return rows.Next() ? static_cast<int>(rows.Integer(0)) : 0;
}

int RaidRanking::PlaceOf(int64_t userId) const {
    Rows own =
        m_database.Query("SELECT points FROM raid_fighters WHERE team = ? AND boss = ? AND user_id = ?",
                         {m_team, m_boss, userId});
    if (!own.Next()) return 0;
    const int64_t points = own.Integer(0);
    Rows better = m_database.Query("SELECT count(*) FROM raid_fighters WHERE team = ?1 AND boss = ?2 AND "
                                   "(points > ?3 OR (points = ?3 AND user_id < ?4))",
                                   {m_team, m_boss, points, userId});
    better.Next();
    return static_cast<int>(better.Integer(0)) + 1;
}

std::vector<RaidRanking::Fighter> RaidRanking::From(int64_t place, int64_t count) const {
    Rows rows =
        m_database.Query("SELECT user_id, points, battles FROM raid_fighters WHERE team = ? AND boss = ? "
                         "ORDER BY points DESC, user_id LIMIT ? OFFSET ?",
                         {m_team, m_boss, count, place - 1});
    std::vector<Fighter> fighters;
    while (rows.Next())
        fighters.push_back({rows.Integer(0), rows.Integer(1), static_cast<int>(rows.Integer(2))});
    return fighters;
}

void RaidRanking::RemovePlayer(Database& database, int64_t userId) {
    database.Execute("DELETE FROM raid_fighters WHERE user_id = ?", {userId});
}

} // namespace Server
