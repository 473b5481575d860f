#pragma once

#include "server/players/Player.h"
#include "server/players/RaidCalendar.h"

#include <utility>
#include <vector>

namespace Server {

struct Call;

inline constexpr int64_t DamageForRaidPoint = 5;

// What all players share of the raid that is on: its bosses with their wounds, and who has hurt them how
// much. Making one lets the others strike up to now; what it changes lasts from Save on.
//
// A boss is {stage, level, loop, hp, damage, fighters}, and a fighter, by the player's id, {points, battles}.
class RaidBosses {
public:
    // Each team has bosses of its own. A raid in which everybody fights alone has only team 0.
    RaidBosses(Call& call, int teamId);

    const RaidPeriod& Period() const { return m_period; }
    bool IsOpen() const;     // the boss can be fought now
    bool IsCounting() const; // it is over, and the teams' places are not settled yet

    const Json::Value& Current() { return TeamOf(m_teamId)["current"]; }
    Json::Value& Beaten() { return TeamOf(m_teamId)["beaten"]; }       // the last few, the latest first
    const Json::Value& Totals() { return TeamOf(m_teamId)["totals"]; } // of the whole raid, as fighters
    // Of those who were forgotten before the player looked: {group, place} of each ranking, told once.
    Json::Value TakeUnpaidPlaces(int64_t userId);
    int DefeatsOf(int teamId) { return TeamOf(teamId)["defeats"].asInt(); }

    // What the current boss has left is all that can be taken. When nothing is, the next one comes.
    int64_t Strike(int64_t userId, int64_t damage, int64_t points) {
        return Strike(m_teamId, userId, damage, points);
    }
    void Save() { m_world.Save(); }

    // Ids and entries, most points first.
    static std::vector<std::pair<int64_t, Json::Value>> RankingOf(const Json::Value& fighters);

    const Json::Value& SettingOf(int stage) const; // its rows of the raid's tables
    const Json::Value& EnemyOf(int stage) const;
    Json::Value MasterTables() const; // all of them, with the raid's own number and dates

private:
    Json::Value& TeamOf(int teamId);
    int64_t Strike(int teamId, int64_t userId, int64_t damage, int64_t points);
    void LetOthersStrike();
    void Forget(const Json::Value& boss);
    Json::Value NewBoss(int stage, int level, int loop) const;
    Json::Value NextAfter(const Json::Value& boss) const;
    bool IsOpenAt(int64_t time) const;
    void HoldTimes(Json::Value& times) const;

    Call& m_call;
    RaidPeriod m_period;
    int m_teamId;
    Player m_world;
    Json::Value& m_raid;
};

// The team of somebody who hasn't chosen one.
int TeamByChance(int64_t userId);

} // namespace Server
